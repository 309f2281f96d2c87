/*
 * A queue task that fetches one unopened pop-up item from the news manager, opens it in the
 * configured window and waits for that window's result, which keeps the task running until then.
 */
#include "game/progression/news/TryOpenNewsPopup.h"

#include "engine/reflection/Describe.h"
#include "framework/liveops/news/NewsDetailWindowContext.h"
#include "framework/liveops/news/NewsManager.h"
#include "framework/view/windows/WindowDefinition.h"

namespace Entities {

REGISTER_TYPE_AS("TryOpenNewsPopup", TryOpenNewsPopup);

void TryOpenNewsPopup::Describe(TypeBuilder<TryOpenNewsPopup>& type) {
    type.Base<AWindowPopupTask>();
    type.Field("WindowDefinition", &TryOpenNewsPopup::WindowDefinition_);
}

Task<> TryOpenNewsPopup::Execute(CancellationToken) {
    const auto manager = AGame::Service<NewsManager>();
    // A missing manager is treated like having no item: the task ends at once without a window.
    const Ref<NewsInstance> news = manager ? manager->TryToGetUnopenedPopupNewsInstance() : nullptr;
    if (!news) co_return;
    const auto context = New<NewsDetailWindowContext>(news, Location, /*isPopup=*/true);
    co_await OpenAndWaitForWindowResult(WindowDefinition_, context);
}

} // namespace Entities
