/*
 * Fills the parts of a dungeon entry from a definition and a level index. SetDungeonEntry first
 * finds the age the level belongs to, and if there is none it logs an error and leaves every part
 * untouched. Otherwise it goes on to the gate, the looks, the difficulty, the offer and the
 * reward. The view does not remember the dungeon, so its owner must call again whenever the
 * selection or the progress changes.
 */
#include "game/dungeons/view/DungeonEntryView.h"

#include "engine/canvas/Image.h"
#include "engine/reflection/Describe.h"
#include "engine/text/Text.h"
#include "engine/text/TextBinder.h"
#include "framework/rewards/display/RewardDisplayControllers.h"
#include "framework/ui/state/AToggleableBehaviour.h"
#include "framework/utils/logging/Debug.h"
#include "game/battle/campaign/ProgressGates.h"
#include "game/battle/campaign/TimelineRequirementView.h"
#include "game/dungeons/model/DungeonAgeDefinition.h"
#include "game/dungeons/model/DungeonDefinition.h"
#include "game/shop/offers/providers/PeriodicOfferSelectorDefinitionProvider.h"
#include "game/shop/view/PeriodicOfferController.h"

namespace Entities {

REGISTER_TYPE(DungeonEntryView);

void DungeonEntryView::Describe(TypeBuilder<DungeonEntryView>& type) {
    type.Base<AViewBehaviour>();
    type.Field("Title", &DungeonEntryView::Title_);
    type.Field("Desc", &DungeonEntryView::Desc_);
    type.Field("DifficultyText", &DungeonEntryView::DifficultyText_);
    type.Field("TitleHeader", &DungeonEntryView::TitleHeader_);
    type.Field("OfferController", &DungeonEntryView::OfferController_);
    type.Field("TimelineRequirementView", &DungeonEntryView::TimelineRequirementView_);
    type.Field("UnlockedToggle", &DungeonEntryView::UnlockedToggle_);
    type.Field("CanPlaySelectedToggle", &DungeonEntryView::CanPlaySelectedToggle_);
    type.Field("RewardDisplay", &DungeonEntryView::RewardDisplay_);
}

void DungeonEntryView::SetDungeonEntry(const DungeonDefinition& definition, int levelIndex) {
    Ref<DungeonAgeDefinition> age;
    int ageIndex = 0, levelInAge = 0;
    // Only the two indices are used below. The age itself is fetched because the call hands it out
    // as well.
    if (!definition.TryGetDungeonAgeDefinition(levelIndex, age, ageIndex, levelInAge))
        return Debug::LogError("Invalid level index!", this);

    // This asks about the level selected in the definition and not about levelIndex, so the two
    // should be the same. The tile and the window both pass the selected level.
    if (CanPlaySelectedToggle_) CanPlaySelectedToggle_->State(definition.CanPlaySelectedLevel());
    ShowGate(definition);
    ShowLooks(definition);
    // Both indices count from 0 but are shown from 1: the third level of the second age, with
    // indices 1 and 2, reads "2-3".
    if (DifficultyText_) DifficultyText_->Content(Format("{0}-{1}", ageIndex + 1, levelInAge + 1));
    // For a locked dungeon the offer part is not given an offer and stays as it was.
    if (OfferController_ && definition.Unlocked()) OfferController_->SetDefinition(definition.EntryOfferDefinition());
    ShowReward(definition, levelIndex);
}

void DungeonEntryView::ShowGate(const DungeonDefinition& definition) const {
    // Every definition needs a progress requirement, since it is read before the view looks at
    // which parts it has.
    const ProgressRequirement& gate = *definition.ProgressRequirement();
    if (TimelineRequirementView_) TimelineRequirementView_->SetTimelineRequired(gate.TimelineIndex(), gate.AgeIndex());
    // The toggle follows the dungeon's own answer and does not compare the timeline and age shown
    // above.
    if (UnlockedToggle_) UnlockedToggle_->State(definition.Unlocked());
}

void DungeonEntryView::ShowLooks(const DungeonDefinition& definition) const {
    if (Title_) TextBinder::Show(*Title_, definition.Title());
    if (Desc_) TextBinder::Show(*Desc_, definition.Desc());
    if (TitleHeader_) TitleHeader_->SetSprite(definition.TitleSprite());
}

void DungeonEntryView::ShowReward(const DungeonDefinition& definition, int levelIndex) const {
    // Leaving early also spares working out a reward that nothing would show.
    if (!RewardDisplay_) return;
    RewardDisplay_->ShowOnly(definition.GetDisplayReward(levelIndex));
}

} // namespace Entities
