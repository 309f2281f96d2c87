/*
 * Changes the screen for a deep link and ends when a change is reported. Execute waits for the
 * screen manager, starts to listen, asks the subclass for the parameters and the screen, and only
 * then requests the change.
 */
#include "framework/links/deep/ScreenDeepLinkSubAction.h"

#include "engine/reflection/Describe.h"
#include "framework/view/screens/ScreenDefinition.h"
#include "framework/view/screens/ScreenManager.h"

namespace Qorv {
namespace {

Task<> WhenScreenChanges(ScreenManager& screens) {
    const TaskSource<> changed;
    // The listener holds a copy of the source that shares its state, so it can complete the task
    // after this function has returned.
    screens.OnScreenChangedSignal().AddOnce([changed](Ref<IScreenDefinition>) { changed.TrySetResult(); });
    return changed.GetTask();
}

} // namespace

REGISTER_SUBTYPE(AScreenDeepLinkSubAction, ADeepLinkSubAction);

Task<> AScreenDeepLinkSubAction::Execute(DeepLinkData data) {
    const Ref<ScreenManager> screens = co_await AGame::WaitForService<ScreenManager>();
    // Listening comes before the request, or a change reported inside ChangeScreen would be missed
    // and the wait would go on until another one.
    const Task<> change = WhenScreenChanges(*screens);
    std::vector<Any> parameters;
    PopulateParams(data, parameters);
    screens->ChangeScreen(GetScreen(data), {Any(std::move(parameters))});
    co_await change;
}

REGISTER_TYPE(ScreenDeepLinkSubAction);

void ScreenDeepLinkSubAction::Describe(TypeBuilder<ScreenDeepLinkSubAction>& type) {
    type.Base<AScreenDeepLinkSubAction>();
    type.Field("Screen", &ScreenDeepLinkSubAction::Screen_);
}

Ref<IScreenDefinition> ScreenDeepLinkSubAction::GetScreen(const DeepLinkData&) const {
    return Screen_;
}

} // namespace Qorv
