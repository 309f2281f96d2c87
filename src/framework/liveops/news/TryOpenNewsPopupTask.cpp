#include "framework/liveops/news/TryOpenNewsPopupTask.h"

#include "engine/reflection/Describe.h"
#include "framework/liveops/news/NewsManager.h"
#include "framework/view/windows/WindowDetail.h"

namespace Qorv {

REGISTER_TYPE_AS("TryOpenNewsPopupTask", TryOpenNewsPopupTask);

void TryOpenNewsPopupTask::Describe(TypeBuilder<TryOpenNewsPopupTask>& type) {
    type.Base<AQueueableTask>();
    type.Field("PopupOnlyFirst", &TryOpenNewsPopupTask::PopupOnlyFirst_);
}

Task<> TryOpenNewsPopupTask::Execute(CancellationToken) {
    const auto manager = AGame::Service<NewsManager>();
    if (!manager) co_return;

    Ref<NewsInstance> shown;
    Ref<NewsInstance> next = manager->TryToGetUnopenedPopupNewsInstance();
    // One that is still unopened after its window, as with a reminder without a pause, would come for ever.
    while (next && next != shown) {
        const Ref<WindowDetail> window = manager->OpenNewsDetailWindow(next, Location, /*isPopup=*/true);
        if (!window || !window->IsInUse()) co_return;
        co_await window->WaitForClosed();
        if (PopupOnlyFirst_) co_return;
        shown = std::exchange(next, manager->TryToGetUnopenedPopupNewsInstance());
    }
}

} // namespace Qorv
