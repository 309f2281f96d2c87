/*
 * Keeps a share button and the displays around it in step with ShareGameManager while the view is
 * shown. OnShow refreshes once and then listens for three share events, which all lead to the same
 * Refresh; OnHide stops listening. Refresh takes nothing from the events but reads the whole state
 * from the manager, so their order doesn't matter.
 */
#include "game/progression/share/ShareGameButtonActivator.h"

#include "engine/reflection/Describe.h"
#include "framework/rewards/display/definitions/CurrencyRewardDefinitionDisplays.h"
#include "framework/ui/state/AToggleableBehaviour.h"
#include "game/progression/share/ShareGameConfig.h"
#include "game/progression/share/ShareGameManager.h"

namespace Entities {

REGISTER_TYPE(ShareGameButtonActivator);

void ShareGameButtonActivator::Describe(TypeBuilder<ShareGameButtonActivator>& type) {
    using Self = ShareGameButtonActivator;
    type.Base<AViewBehaviour>();
    type.Field("HideUntilPopupShown", &Self::HideUntilPopupShown_);
    type.Field("HideWhenRewardUnavailable", &Self::HideWhenRewardUnavailable_);
    type.Field("ToggleShareGameButtonActive", &Self::ToggleShareGameButtonActive_);
    type.Field("ToggleRewardActive", &Self::ToggleRewardActive_);
    type.Field("ToggleSeenShareWindow", &Self::ToggleSeenShareWindow_);
    type.Field("RewardDisplay", &Self::RewardDisplay_);
}

void ShareGameButtonActivator::OnShow() {
    AViewBehaviour::OnShow();
    // Catches up with what changed while the view was hidden and not listening.
    Refresh();
    using Self = ShareGameButtonActivator;
    const auto events = AGame::GlobalEventAggregator();
    events->Register<EventShareGameClicked>(Bind<&Self::OnShareEvent<EventShareGameClicked>>(this));
    events->Register<EventShareGameWindowOpened>(Bind<&Self::OnShareEvent<EventShareGameWindowOpened>>(this));
    events->Register<EventShareGameRewardClaimed>(Bind<&Self::OnShareEvent<EventShareGameRewardClaimed>>(this));
}

void ShareGameButtonActivator::OnHide() {
    using Self = ShareGameButtonActivator;
    // Each Bind has to name the same method and object as in OnShow, so that it matches the
    // handler to remove. Without an aggregator there is nothing to unregister from.
    if (const auto events = AGame::GlobalEventAggregator()) {
        events->Unregister<EventShareGameClicked>(Bind<&Self::OnShareEvent<EventShareGameClicked>>(this));
        events->Unregister<EventShareGameWindowOpened>(Bind<&Self::OnShareEvent<EventShareGameWindowOpened>>(this));
        events->Unregister<EventShareGameRewardClaimed>(Bind<&Self::OnShareEvent<EventShareGameRewardClaimed>>(this));
    }
    AViewBehaviour::OnHide();
}

void ShareGameButtonActivator::Refresh() {
    const auto sharing = AGame::Service<ShareGameManager>();
    const bool isRewardAvailable = sharing->IsRewardAvailable();
    const auto& reward = sharing->Config().ShareReward();
    // If no reward is configured, the display is left as it was.
    if (RewardDisplay_ && reward) RewardDisplay_->SetRewardDefinition(reward);
    // Sharing must be enabled in any case, and the two options can only hide the button further.
    // Once the reward is received, the last bracket is false with HideWhenRewardUnavailable_ on,
    // and the button goes; with it off, the button can stay and just ToggleRewardActive_ turns
    // off.
    if (ToggleShareGameButtonActive_)
        ToggleShareGameButtonActive_->State(sharing->IsSharingEnabled() &&
                                            (sharing->HasShownPopUp() || !HideUntilPopupShown_) &&
                                            (isRewardAvailable || !HideWhenRewardUnavailable_));
    if (ToggleRewardActive_) ToggleRewardActive_->State(isRewardAvailable);
    if (ToggleSeenShareWindow_) ToggleSeenShareWindow_->State(sharing->HasSeenShareWindow());
}

} // namespace Entities
