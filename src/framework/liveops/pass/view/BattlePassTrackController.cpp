/*
 * Binds the head of a column to one track of a pass, and redraws it when that track is unlocked.
 * SetModuleID finds the active module by the ID of the pass it is given, picks the track by index
 * and starts to listen for unlocks. Drawing and the unlock window then both work from the stored
 * pass and track.
 */
#include "framework/liveops/pass/view/BattlePassTrackController.h"

#include "engine/reflection/Describe.h"
#include "engine/widgets/Button.h"
#include "framework/liveops/pass/view/BattlePassWindowContexts.h"
#include "framework/liveops/seasons/SeasonalityManager.h"
#include "framework/offers/providers/ABaseOfferDefinitionProvider.h"
#include "framework/ui/state/AToggleableBehaviour.h"
#include "framework/utils/logging/Debug.h"
#include "framework/view/windows/WindowManager.h"

namespace Qorv {

REGISTER_TYPE(BattlePassTrackController);

void BattlePassTrackController::Describe(TypeBuilder<BattlePassTrackController>& type) {
    using Self = BattlePassTrackController;
    type.Base<AViewBehaviour>();
    type.Field("OfferDisplay", &Self::OfferDisplay_);
    type.Field("OpenUnlockWindowButton", &Self::OpenUnlockWindowButton_);
    type.Field("UnlockWindow", &Self::UnlockWindow_);
    type.Field("UnlockedToggle", &Self::UnlockedToggle_);
    type.Field("OfferAvailableToggle", &Self::OfferAvailableToggle_);
    type.Field("VisualSwitchers", &Self::VisualSwitchers_);
}

void BattlePassTrackController::OnCreate() {
    AViewBehaviour::OnCreate();
    // Added once for the object and not for each pass, since the handler reads the stored pass and
    // track at the time of the click.
    if (OpenUnlockWindowButton_)
        OpenUnlockWindowButton_->OnClick().Add(Bind<&BattlePassTrackController::OpenUnlockWindow>(this));
}

void BattlePassTrackController::SetModuleID(const Ref<BattlePassSeasonModule>& pass, int trackIndex) {
    const auto onUnlocked = Bind<&BattlePassTrackController::OnTrackUnlocked>(this);
    // This must come before the lookup below, which writes the new module into pass_. Setting the
    // same pass twice therefore leaves one listener, not two.
    if (pass_) pass_->TrackUnlocked().RemoveListener(onUnlocked);
    const Ref<SeasonModuleID> passID = pass ? pass->ID() : nullptr;
    if (!passID || !passID->IsValid()) return;

    // Cleared before the lookup, so that a failed lookup or an index out of range cannot leave the
    // former track in place.
    track_ = nullptr;
    const auto seasons = AGame::Service<SeasonalityManager>();
    if (!seasons || !seasons->TryGetActiveUniqueModule(passID, pass_))
        return Debug::LogError("Could not get Battle Pass Module", this);
    // With 2 tracks, indexes 0 and 1 pick one; -1 or 2 leaves the track null. The signed size
    // keeps the comparison with an int free of a conversion to unsigned.
    if (trackIndex >= 0 && trackIndex < std::ssize(pass_->Tracks()))
        track_ = pass_->Tracks()[trackIndex]->TrackDefinition();
    pass_->TrackUnlocked().AddListener(onUnlocked);
    UpdateVisuals();
}

void BattlePassTrackController::OnTrackUnlocked(PassTrackRef track) {
    // The signal tells of whichever track was unlocked, so those of other columns are ignored.
    if (track == track_) UpdateVisuals();
}

void BattlePassTrackController::UpdateVisuals() const {
    // Without a track the toggle goes off, and the rest of the drawing is skipped.
    if (UnlockedToggle_) UnlockedToggle_->State(track_ && pass_->IsTrackUnlocked(track_));
    if (!track_) return;
    if (OfferDisplay_) ShowOffer();
    VisualSwitchers_.ApplyPresets(track_->Visual());
}

void BattlePassTrackController::ShowOffer() const {
    // Null if the track has no offer provider or the provider has no current offer. The
    // availability toggle then goes off, and the offer display is not touched.
    const Ref<IBaseOffer> offer = track_->Offer() ? track_->Offer()->GetCurrentBaseOffer() : nullptr;
    if (OfferAvailableToggle_) OfferAvailableToggle_->State(offer && offer->IsAvailable());
    if (offer) OfferDisplay_->SetInstance(offer);
}

void BattlePassTrackController::OpenUnlockWindow() {
    // Without a track there is nothing to sell, so the click does nothing.
    if (!UnlockWindow_ || !track_) return;
    AGame::Service<WindowManager>()->OpenWindowOnRoot(UnlockWindow_, New<BattlePassTrackContext>(pass_, track_));
}

} // namespace Qorv
