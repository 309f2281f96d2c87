#pragma once
// True-or-false states that assets combine into gates. A feature derives its own nodes from BaseLogicNode, and a
// GateLogicNode reads any of them, other gates too.

#include "engine/Engine.h"

namespace Qorv {

// Passed through an evaluation untouched; a feature derives from it to give its nodes something to look at.
struct LogicParams {
    static const LogicParams EMPTY;

    virtual ~LogicParams() = default;
};

class ILogicState {
public:
    virtual ~ILogicState() = default;
    virtual bool GetState(const LogicParams& logicParams) const = 0;
};

enum class LogicGate { AND, OR, XOR, NAND, NOR, XNOR, TRUE, FALSE };

// Inputs are read in order, and only until the answer is sure. Without any, AND, OR and XOR are all false.
namespace LogicGates {

using Inputs = std::vector<Ref<ILogicState>>;

bool GetState(LogicGate gate, const Inputs& inputs, const LogicParams& logicParams = LogicParams::EMPTY);
bool AND(const Inputs& inputs, const LogicParams& logicParams);
bool OR(const Inputs& inputs, const LogicParams& logicParams);
// Exactly one, not an odd number.
bool XOR(const Inputs& inputs, const LogicParams& logicParams);

} // namespace LogicGates

class BaseLogicNode : public DataAsset, public virtual ILogicState {
public:
    static void Describe(TypeBuilder<BaseLogicNode>& type);
};

class GateLogicNode : public BaseLogicNode {
public:
    static void Describe(TypeBuilder<GateLogicNode>& type);

    LogicGate Gate() const { return Gate_; }
    const LogicGates::Inputs& Inputs() const { return Inputs_; }
    bool GetState(const LogicParams& logicParams) const override {
        return LogicGates::GetState(Gate_, Inputs_, logicParams);
    }

private:
    LogicGate Gate_ = LogicGate::AND;
    LogicGates::Inputs Inputs_;
};

// Stands for another node.
class SingleLogicNode : public BaseLogicNode {
public:
    static void Describe(TypeBuilder<SingleLogicNode>& type);

    const Ref<BaseLogicNode>& Logic() const { return Logic_; }
    bool GetState(const LogicParams& logicParams) const override { return Logic_->GetState(logicParams); }

private:
    Ref<BaseLogicNode> Logic_;
};

} // namespace Qorv
