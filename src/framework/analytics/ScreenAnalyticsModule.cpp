#include "framework/analytics/ScreenAnalyticsModule.h"

#include "framework/view/screens/ScreenManager.h"

namespace Qorv {

REGISTER_TYPE(ScreenAnalyticsModule);

void ScreenAnalyticsModule::RegisterListeners() {
    AGame::OnServiceWeak<ScreenManager>(Bind<&ScreenAnalyticsModule::FollowScreens>(this));
}

void ScreenAnalyticsModule::FollowScreens(Ref<ScreenManager> screens) {
    RegisterSignalListener(screens->OnScreenChangedSignal(), Bind<&ScreenAnalyticsModule::OnScreenChanged>(this));
}

void ScreenAnalyticsModule::OnScreenChanged(Ref<IScreenDefinition> screen) {
    // The ID stands for the class too: it outlives a renamed controller, and reads well in "shop_gems".
    Analytics()->SetCurrentScreen(screen->ID(), screen->ID());
}

} // namespace Qorv
