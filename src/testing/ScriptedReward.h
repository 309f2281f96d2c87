#pragma once
// A generator whose reward a test writes down, in the form of ParseReward, and may change at any time. What nobody
// grants makes the claim fail.
//
//   ScriptedReward::Text = "5g";
//   Assets::Define("test/quest", R"({…, "RewardGenerators": [{"$type": "ScriptedReward"}]})");

#include "framework/rewards/generators/ARewardGenerator.h"

namespace Qorv {

class ScriptedReward : public ARewardGenerator {
public:
    static void Describe(TypeBuilder<ScriptedReward>& type);

    static inline std::string Text = "5g";

    bool TryGenerateReward(Simplify, const GeneratorContext&, Ref<IRewardInstance>& reward) override;
};

} // namespace Qorv
