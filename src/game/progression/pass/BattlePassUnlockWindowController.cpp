/*
 * Fills a window from a track context when it opens and empties it when it closes. The offer, the
 * purchase-all toggle and the visuals are set first because they can do without a season module;
 * the rewards and the two listeners need one and come after the null check. Closing takes off the
 * same two listeners and cleans both reward displays, so a later opening starts from an empty
 * state.
 */
#include "game/progression/pass/BattlePassUnlockWindowController.h"

#include "engine/layout/Layout.h"
#include "engine/reflection/Describe.h"
#include "framework/liveops/pass/MultiBattlePassSeasonModule.h"
#include "framework/offers/providers/ABaseOfferDefinitionProvider.h"
#include "framework/rewards/currency/CurrencyRewardsExtensionMethods.h"
#include "framework/rewards/display/RewardDisplayControllers.h"
#include "framework/ui/state/AToggleableBehaviour.h"
#include "game/shop/view/OfferDisplay.h"

namespace Entities {

REGISTER_TYPE(BattlePassUnlockWindowController);

void BattlePassUnlockWindowController::Describe(TypeBuilder<BattlePassUnlockWindowController>& type) {
    using Self = BattlePassUnlockWindowController;
    type.Base<AWindowController>();
    type.Field("OfferDisplay", &Self::OfferDisplay_);
    type.Field("VisualSwitchers", &Self::VisualSwitchers_);
    type.Field("TogglePurchaseAll", &Self::TogglePurchaseAll_);
    type.Field("RewardContainer", &Self::RewardContainer_);
    type.Field("UnlockableRewardDisplay", &Self::UnlockableRewardDisplay_);
    type.Field("ClaimableRewardDisplay", &Self::ClaimableRewardDisplay_);
}

// The context and its track must be there, since both are dereferenced unchecked, while the module
// may be null.
void BattlePassUnlockWindowController::PrepareToOpenWindow(const Ref<BattlePassTrackContext>& context) {
    const Ref<BattlePassSeasonModule>& pass = context->Module();
    const PassTrackRef& track = context->TackDefinition();
    ShowOffer(*track);
    if (TogglePurchaseAll_) TogglePurchaseAll_->State(pass && CanPurchaseAll(pass));
    VisualSwitchers_.ApplyPresets(track->Visual());
    // Stands before the null check, so that without a pass the displays do not keep rewards from
    // an earlier opening.
    CleanRewards();
    if (!pass) return;
    ShowRewards(*pass, track);
    using Self = BattlePassUnlockWindowController;
    pass->TrackUnlocked().AddListener(Bind<&Self::OnTrackUnlocked>(this));
    pass->ParentSeason()->StateChanged().AddListener(Bind<&Self::OnSeasonStateChanged>(this));
}

void BattlePassUnlockWindowController::ShowOffer(const BattlePassTrackDefinition& track) const {
    // Without a display, an offer or a current base offer, the display is left as it stands.
    if (!OfferDisplay_ || !track.Offer()) return;
    if (const Ref<IBaseOffer> offer = track.Offer()->GetCurrentBaseOffer()) OfferDisplay_->SetInstance(offer);
}

// Looks for a group that lists this pass's ID, then checks its members. With two passes of which
// one has a bought track the answer is false, and so it is for a pass that is in no group.
bool BattlePassUnlockWindowController::CanPurchaseAll(const Ref<BattlePassSeasonModule>& pass) {
    const auto holdsPass = [&](MultiBattlePassSeasonModule& group) {
        return std::ranges::count(group.BattlePassModules(), pass->ID()) > 0;
    };
    Ref<MultiBattlePassSeasonModule> group;
    return pass->TryGetModule(holdsPass, group) &&
           std::ranges::none_of(group->GetBattlePassModules(),
                                [](const auto& member) { return member->IsAnyTrackPurchased(); });
}

void BattlePassUnlockWindowController::ShowRewards(const BattlePassSeasonModule& pass,
                                                   const PassTrackRef& track) const {
    // CurrentTier can run past the last tier that has track rewards, hence the cap: with
    // LastTrackTier 28, tier 35 asks for tiers up to 28. Claimed tiers are left out of both
    // displays.
    const auto rewardsUpTo = [&](int tier) {
        return CurrencyRewardsExtensionMethods::FlattenAndSimplifyCurrencies(
            pass.GetTierRewardsUpToTier(std::min(tier, pass.Template()->LastTrackTier()), track, ClaimedTiers::Skip));
    };
    UnlockableRewardDisplay_->SetRewardInstance(rewardsUpTo(pass.MaxTrackTier()));
    ClaimableRewardDisplay_->SetRewardInstance(rewardsUpTo(pass.CurrentTier()));
    // The regions wrap, so their heights follow from the widths that the first round gives them.
    Layout::RebuildNow(*RewardContainer_);
    Layout::RebuildNow(*RewardContainer_);
}

void BattlePassUnlockWindowController::CleanRewards() const {
    UnlockableRewardDisplay_->CleanDisplay();
    ClaimableRewardDisplay_->CleanDisplay();
}

void BattlePassUnlockWindowController::OnSeasonStateChanged(Ref<SeasonInstance>, SeasonState state) {
    // A track that is bought now opens in the next season, which has other rewards than these.
    if (state == SeasonState::Ended) CloseWindowImmediately();
}

void BattlePassUnlockWindowController::OnWindowClosed(bool onPreload) {
    using Self = BattlePassUnlockWindowController;
    // Listeners were added just when the module was there, so the same condition guards their
    // removal. The bindings must name the same methods and object as in PrepareToOpenWindow to
    // match.
    if (const Ref<BattlePassSeasonModule> pass = CurrentContext() ? CurrentContext()->Module() : nullptr) {
        pass->TrackUnlocked().RemoveListener(Bind<&Self::OnTrackUnlocked>(this));
        pass->ParentSeason()->StateChanged().RemoveListener(Bind<&Self::OnSeasonStateChanged>(this));
    }
    CleanRewards();
    WindowController::OnWindowClosed(onPreload);
}

} // namespace Entities
