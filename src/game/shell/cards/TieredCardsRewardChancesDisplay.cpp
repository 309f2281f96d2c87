/*
 * Shows the chances of one tier at a time and lets two buttons turn the pages. Showing the display
 * looks up the player's tier and starts there; a click goes through TurnTo, which moves
 * currentIndex_ and redraws, while currentRecordIndex_ stays put so that the player's own page can
 * be marked.
 */
#include "game/shell/cards/TieredCardsRewardChancesDisplay.h"

#include "engine/reflection/Describe.h"
#include "engine/text/Text.h"
#include "engine/widgets/Button.h"
#include "framework/inventory/rarities/BaseRarityDefinition.h"
#include "framework/rewards/generators/RollTableDefinition.h"
#include "framework/ui/state/AToggleableBehaviour.h"
#include "game/shell/cards/RarityChanceDisplay.h"
#include "game/shop/rewards/TieredBundleDefinition.h"

namespace Entities {

REGISTER_TYPE(TieredCardsRewardChancesDisplay);

void TieredCardsRewardChancesDisplay::Describe(TypeBuilder<TieredCardsRewardChancesDisplay>& type) {
    using Self = TieredCardsRewardChancesDisplay;
    type.Base<ParentViewBehaviour>();
    type.Field("PageDisplay", &Self::PageDisplay_);
    type.Field("ButtonLeft", &Self::ButtonLeft_);
    type.Field("ButtonRight", &Self::ButtonRight_);
    type.Field("RarityChanceDisplays", &Self::RarityChanceDisplays_);
    type.Field("ActiveTierToggle", &Self::ActiveTierToggle_);
    type.Field("TieredBundleDefinition", &Self::TieredBundleDefinition_);
    type.Field("Rarities", &Self::Rarities_);
}

void TieredCardsRewardChancesDisplay::OnShow() {
    ParentViewBehaviour::OnShow();
    ButtonLeft_->OnClick().AddUnique(Bind<&TieredCardsRewardChancesDisplay::OnLeftClicked>(this));
    ButtonRight_->OnClick().AddUnique(Bind<&TieredCardsRewardChancesDisplay::OnRightClicked>(this));
    TieredBundleDefinition_->TryGetCurrentRecordIndex(currentRecordIndex_);
    // Starts again from the player's tier on each show, wherever the last visit ended.
    currentIndex_ = currentRecordIndex_;
    UpdateDisplay();
}

void TieredCardsRewardChancesDisplay::OnHide() {
    if (ButtonLeft_) ButtonLeft_->OnClick().Remove(Bind<&TieredCardsRewardChancesDisplay::OnLeftClicked>(this));
    if (ButtonRight_) ButtonRight_->OnClick().Remove(Bind<&TieredCardsRewardChancesDisplay::OnRightClicked>(this));
    ParentViewBehaviour::OnHide();
}

void TieredCardsRewardChancesDisplay::TurnTo(int index) {
    // Keeps currentIndex_ within the records, which ShowChances uses as an index without a further
    // check there.
    if (index < 0 || index >= TierCount()) return;
    currentIndex_ = index;
    UpdateDisplay();
}

void TieredCardsRewardChancesDisplay::UpdateDisplay() {
    if (ActiveTierToggle_) ActiveTierToggle_->State(currentIndex_ == currentRecordIndex_);
    PageDisplay_->Content(ToText(currentIndex_ + 1));
    ButtonLeft_->Interactable(currentIndex_ > 0);
    // With six tiers the last index is 5, and 5 < 5 is false, so the button goes dead on page 6.
    ButtonRight_->Interactable(currentIndex_ < TierCount() - 1);
    // With no records at all, index 0 would already be past the end.
    if (currentIndex_ < TierCount()) ShowChances();
}

void TieredCardsRewardChancesDisplay::ShowChances() {
    const auto roll = TieredBundleDefinition_->Records()[currentIndex_]->RewardPreset().As<RollTableRewardPreset>();
    if (!roll || !roll->RollTableDefinition()) return;

    std::vector<float> chances = roll->RollTableDefinition()->CalculateProbabilities();
    // A roll table may have fewer records than there are rarities, and the missing ones count as
    // 0. With four rarities, chances of 0.85 and 0.15 become 0.85, 0.15, 0, 0, so the last two
    // rows do not keep the numbers of the page before.
    chances.resize(Rarities_.size());
    for (std::size_t index = 0; index < std::min(Rarities_.size(), RarityChanceDisplays_.size()); ++index)
        if (const auto& display = RarityChanceDisplays_[index]) display->SetDisplay(Rarities_[index], chances[index]);
}

int TieredCardsRewardChancesDisplay::TierCount() const {
    return static_cast<int>(TieredBundleDefinition_->Records().size());
}

} // namespace Entities
