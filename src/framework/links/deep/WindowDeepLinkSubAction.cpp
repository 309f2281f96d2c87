#include "framework/links/deep/WindowDeepLinkSubAction.h"

#include "engine/reflection/Describe.h"
#include "framework/view/windows/WindowManager.h"

namespace Qorv {

REGISTER_SUBTYPE(AWindowDeepLinkSubAction, ADeepLinkSubAction);

Task<> AWindowDeepLinkSubAction::Execute(DeepLinkData data) {
    // The listener goes in with the request, since a pooled window without an animation opens inside the call.
    const auto hasOpened = std::make_shared<bool>(false);
    const Ref<WindowDetail> window = AGame::Service<WindowManager>()->OpenWindowOnRoot(
        GetWindow(data), ResolveWindowContext(data), {}, [hasOpened](const Ref<WindowDetail>&) { *hasOpened = true; });
    while (!*hasOpened && window && window->IsInUse())
        co_await Wait::NextFrame();
    // If something is wrong with the window, its manager has said so; a cancellation adds no second line.
    if (!*hasOpened) std::rethrow_exception(MakeCancellationError());
}

REGISTER_TYPE(WindowDeepLinkSubAction);

void WindowDeepLinkSubAction::Describe(TypeBuilder<WindowDeepLinkSubAction>& type) {
    type.Base<AWindowDeepLinkSubAction>();
    type.Field("Window", &WindowDeepLinkSubAction::Window_);
}

} // namespace Qorv
