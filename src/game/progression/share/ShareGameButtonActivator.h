#pragma once
// Stands on a menu's way to the share window. It decides whether that is there at all, and shows what a share would
// still earn. All of its parts are optional.

#include "framework/viewtree/AViewBehaviour.h"
#include "game/progression/share/ShareGameEvents.h"

namespace Qorv {
class AToggleableBehaviour;
class CurrencyRewardDefinitionDisplay;
} // namespace Qorv

namespace Entities {

class ShareGameButtonActivator : public AViewBehaviour {
public:
    static void Describe(TypeBuilder<ShareGameButtonActivator>& type);

protected:
    void OnShow() override;
    void OnHide() override;

private:
    template <class TEvent> void OnShareEvent(TEvent) { Refresh(); }
    void Refresh();

    bool HideUntilPopupShown_ = false;
    bool HideWhenRewardUnavailable_ = false;
    Ref<AToggleableBehaviour> ToggleShareGameButtonActive_, ToggleRewardActive_, ToggleSeenShareWindow_;
    Ref<CurrencyRewardDefinitionDisplay> RewardDisplay_;
};

} // namespace Entities
