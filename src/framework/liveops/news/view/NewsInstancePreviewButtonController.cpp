/*
 * Links a list entry to a news item and decides what a tap does. An item marked for direct action
 * has its components run on the spot, and is then recorded as opened, logged and shown afresh;
 * others go to the detail window through the NewsManager.
 */
#include "framework/liveops/news/view/NewsInstancePreviewButtonController.h"

#include "engine/reflection/Describe.h"
#include "engine/widgets/Button.h"
#include "framework/liveops/news/NewsManager.h"

namespace Qorv {

REGISTER_TYPE(NewsInstancePreviewButtonController);

void NewsInstancePreviewButtonController::Describe(TypeBuilder<NewsInstancePreviewButtonController>& type) {
    type.Base<ParentViewBehaviour>();
    type.Field("NewsView", &NewsInstancePreviewButtonController::NewsView_);
    type.Field("Button", &NewsInstancePreviewButtonController::Button_);
}

void NewsInstancePreviewButtonController::OnCreate() {
    ParentViewBehaviour::OnCreate();
    if (Button_) Button_->OnClick().Add(Bind<&NewsInstancePreviewButtonController::OnClicked>(this));
}

void NewsInstancePreviewButtonController::InitializeState(bool active, const Ref<NewsInstance>& newsInstance) {
    GetObject().SetActive(active);
    linkedInstance_ = newsInstance;
    // The view reads the item without a check, so null must not reach it. An entry given null
    // keeps its old content, but its taps do nothing.
    if (NewsView_ && newsInstance) NewsView_->SetNewsInstance(newsInstance);
}

void NewsInstancePreviewButtonController::OnClicked() {
    const auto news = AGame::Service<NewsManager>();
    if (!linkedInstance_) return;
    // Direct actions run even without a NewsManager, in which case the recording and logging are
    // left out.
    if (linkedInstance_->IsDirectAction()) return ActDirectly(news.Get());
    if (news) news->OpenNewsDetailWindow(linkedInstance_, Location, /*isPopup=*/false);
}

void NewsInstancePreviewButtonController::ActDirectly(NewsManager* news) {
    bool hasActed = false;
    for (const Ref<ANewsComponent>& component : linkedInstance_->Components())
        if (const auto acting = component.As<INewsComponentWithDirectAction>())
            hasActed |= acting->InvokeAction(*linkedInstance_);
    if (news) {
        // Counts as opened even if no action succeeded; the log entry carries that difference.
        news->RecordNewsInstanceOpened(linkedInstance_->ID());
        news->LogNewsInteraction(linkedInstance_->ID(), Location, hasActed);
    }
    if (NewsView_) NewsView_->SetNewsInstance(linkedInstance_);
}

} // namespace Qorv
