/*
 * Works out a gate's answer from the states of its inputs, and describes the node types to
 * reflection. GetState maps six gates to AND, OR or XOR, three of them negated, and the last two
 * to constants. A GateLogicNode's own GetState calls this one, so nested gates are evaluated by
 * recursion, with the same params handed down.
 */
#include "framework/utils/logic/LogicGates.h"

#include "engine/reflection/Describe.h"

namespace Qorv {

const LogicParams LogicParams::EMPTY;

REGISTER_ENUM(LogicGate, AND, OR, XOR, NAND, NOR, XNOR, TRUE, FALSE);

bool LogicGates::GetState(LogicGate gate, const Inputs& inputs, const LogicParams& logicParams) {
    switch (gate) {
    case LogicGate::AND: return AND(inputs, logicParams);
    case LogicGate::OR: return OR(inputs, logicParams);
    case LogicGate::XOR: return XOR(inputs, logicParams);
    // The negation also covers empty inputs: NAND, NOR and XNOR are then true.
    case LogicGate::NAND: return !AND(inputs, logicParams);
    case LogicGate::NOR: return !OR(inputs, logicParams);
    case LogicGate::XNOR: return !XOR(inputs, logicParams);
    case LogicGate::TRUE: return true;
    case LogicGate::FALSE: return false;
    }
    throw ArgumentOutOfRangeException();
}

bool LogicGates::AND(const Inputs& inputs, const LogicParams& logicParams) {
    // all_of is true for an empty range, so this check is what keeps AND without inputs false.
    return !inputs.empty() &&
           std::ranges::all_of(inputs, [&](const auto& input) { return input->GetState(logicParams); });
}

bool LogicGates::OR(const Inputs& inputs, const LogicParams& logicParams) {
    return std::ranges::any_of(inputs, [&](const auto& input) { return input->GetState(logicParams); });
}

bool LogicGates::XOR(const Inputs& inputs, const LogicParams& logicParams) {
    int trueCount = 0;
    // The second true input settles it: of true, true, x the last is not read.
    for (const auto& input : inputs)
        if (input->GetState(logicParams) && ++trueCount > 1) return false;
    return trueCount == 1;
}

REGISTER_TYPE(BaseLogicNode);
void BaseLogicNode::Describe(TypeBuilder<BaseLogicNode>& type) {
    type.Base<DataAsset>();
    type.Implements<ILogicState>();
}

REGISTER_TYPE(GateLogicNode);
void GateLogicNode::Describe(TypeBuilder<GateLogicNode>& type) {
    type.Base<BaseLogicNode>();
    type.Field("Gate", &GateLogicNode::Gate_);
    type.Field("Inputs", &GateLogicNode::Inputs_);
}

REGISTER_TYPE(SingleLogicNode);
void SingleLogicNode::Describe(TypeBuilder<SingleLogicNode>& type) {
    type.Base<BaseLogicNode>();
    type.Field("Logic", &SingleLogicNode::Logic_).Required();
}

} // namespace Qorv
