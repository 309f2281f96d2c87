#pragma once
// Tells the analytics service which screen the player is on. Events that name their place read it there.

#include "framework/analytics/AAnalyticsModule.h"

namespace Qorv {

class IScreenDefinition;
class ScreenManager;

class ScreenAnalyticsModule : public AAnalyticsModule {
protected:
    void RegisterListeners() override;

private:
    void FollowScreens(Ref<ScreenManager> screens);
    void OnScreenChanged(Ref<IScreenDefinition> screen);
};

} // namespace Qorv
