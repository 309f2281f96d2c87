#pragma once
// Pages through the tiers of a card pack, from the player's own on, and shows each tier's chances by rarity.

#include "framework/viewtree/ParentViewBehaviour.h"

namespace Engine {
class Button;
class TextBlock;
} // namespace Engine

namespace Qorv {
class AToggleableBehaviour;
class BaseRarityDefinition;
} // namespace Qorv

namespace Entities {

class RarityChanceDisplay;
class TieredBundleDefinition;

class TieredCardsRewardChancesDisplay : public ParentViewBehaviour {
public:
    static void Describe(TypeBuilder<TieredCardsRewardChancesDisplay>& type);

protected:
    void OnShow() override;
    void OnHide() override;

private:
    void OnLeftClicked() { TurnTo(currentIndex_ - 1); }
    void OnRightClicked() { TurnTo(currentIndex_ + 1); }
    void TurnTo(int index);
    void UpdateDisplay();
    void ShowChances();
    int TierCount() const;

    Ref<TextBlock> PageDisplay_;
    Ref<Button> ButtonLeft_, ButtonRight_;
    std::vector<Ref<RarityChanceDisplay>> RarityChanceDisplays_;
    Ref<AToggleableBehaviour> ActiveTierToggle_; // Optional.
    Ref<TieredBundleDefinition> TieredBundleDefinition_;
    std::vector<Ref<BaseRarityDefinition>> Rarities_; // In the order of the records of the tiers' roll tables.

    int currentIndex_ = 0;       // The tier that is shown.
    int currentRecordIndex_ = 0; // The player's tier.
};

} // namespace Entities
