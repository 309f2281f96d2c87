#pragma once
// Counts the whole units of food that grow in battles. It asks for what the player produces in some seconds, at the
// rate of the moment in which it is made.

#include "game/progression/quests/kinds/ACountingQuestInstance.h"

namespace Qorv {
class FloatVariable;
}

namespace Entities {

class ProduceFoodQuestDefinition : public ASingleRewardQuestDefinition {
public:
    static void Describe(TypeBuilder<ProduceFoodQuestDefinition>& type);

    const Ref<FloatVariable>& FoodVariable() const { return FoodVariable_; }
    QuestRef CreateInstance() override;

private:
    int ExpectedDuration_ = 100;
    Ref<FloatVariable> FoodVariable_;
};

class ProduceFoodQuestInstance : public ACountingQuestInstance {
public:
    static void Describe(TypeBuilder<ProduceFoodQuestInstance>& type);

    ProduceFoodQuestInstance() = default;
    ProduceFoodQuestInstance(int target, const Ref<AQuestDefinition>& definition)
        : ACountingQuestInstance(target, definition) {}

    void RegisterListeners() override;
    void UnRegisterListeners() override;

private:
    TextValue TitleValue() const override { return target_; }
    void OnFoodChanged(FloatVariable& food);

    Ref<FloatVariable> foodVariable_;
    int previousIntValue_ = 0;
};

} // namespace Entities
