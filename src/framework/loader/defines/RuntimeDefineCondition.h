#pragma once
// Holds when all, or any, of the listed symbols are defined for this build.

#include "framework/data/logic/ACondition.h"

namespace Qorv {

class RuntimeDefineCondition : public ACompoundCondition<std::string> {
public:
    static void Describe(TypeBuilder<RuntimeDefineCondition>& type);

protected:
    const std::vector<std::string>& EvaluationCollection() const override { return Defines_; }
    bool EvaluationMethod(const std::string& define) const override;

private:
    std::vector<std::string> Defines_;
};

} // namespace Qorv
