/*
 * Follows a food variable and adds up its rises in whole units while a battle runs. CreateInstance
 * sets the target from the present production rate, RegisterListeners finds the variable through
 * the definition and notes its level, and OnFoodChanged compares each new level with the last.
 */
#include "game/progression/quests/kinds/ProduceFoodQuest.h"

#include "engine/base/Numbers.h"
#include "engine/reflection/Describe.h"
#include "framework/data/variables/Variables.h"
#include "game/battle/campaign/ProgressManager.h"
#include "game/battle/world/LevelWorld.h"

namespace Entities {

REGISTER_TYPE(ProduceFoodQuestDefinition);
REGISTER_TYPE(ProduceFoodQuestInstance);

void ProduceFoodQuestDefinition::Describe(TypeBuilder<ProduceFoodQuestDefinition>& type) {
    type.Base<ASingleRewardQuestDefinition>();
    type.Field("ExpectedDuration", &ProduceFoodQuestDefinition::ExpectedDuration_);
    type.Field("FoodVariable", &ProduceFoodQuestDefinition::FoodVariable_);
}

QuestRef ProduceFoodQuestDefinition::CreateInstance() {
    const float food = CurrentCampaign().CurrentBaseProduction() * static_cast<float>(ExpectedDuration_);
    return New<ProduceFoodQuestInstance>(Numbers::FloorToInt(food), this);
}

void ProduceFoodQuestInstance::Describe(TypeBuilder<ProduceFoodQuestInstance>& type) {
    type.Base<ACountingQuestInstance>();
    type.StoredName("ProduceFoodQuest");
    type.Saved("toK", &ProduceFoodQuestInstance::target_);
}

void ProduceFoodQuestInstance::RegisterListeners() {
    const auto definition = Definition().As<ProduceFoodQuestDefinition>();
    // A loaded quest may have lost its definition; foodVariable_ then stays null and
    // UnRegisterListeners has nothing to remove.
    if (!definition) return;
    foodVariable_ = definition->FoodVariable();
    // Food that is already there must not count as produced.
    previousIntValue_ = Numbers::FloorToInt(foodVariable_->GetValue());
    foodVariable_->OnChangedEvent().AddUnique(Bind<&ProduceFoodQuestInstance::OnFoodChanged>(this).Weak());
}

// What a battle begins with is laid out before it starts, also behind the menu.
void ProduceFoodQuestInstance::OnFoodChanged(FloatVariable& food) {
    const int whole = Numbers::FloorToInt(food.GetValue());
    // The last level is replaced on falls and outside battles too. From 4, the levels 4.9, 6.2,
    // 1.0 and 6.5 give rises of 0, 2, -5 and 5, of which 7 units count.
    const int rise = whole - std::exchange(previousIntValue_, whole);
    if (rise > 0 && LevelWorld::IsGameInProgress().Value()) Advance(rise);
}

void ProduceFoodQuestInstance::UnRegisterListeners() {
    if (foodVariable_) foodVariable_->OnChangedEvent().Remove(Bind<&ProduceFoodQuestInstance::OnFoodChanged>(this));
}

} // namespace Entities
