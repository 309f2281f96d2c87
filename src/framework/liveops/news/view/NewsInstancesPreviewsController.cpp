/*
 * Fills the list of news previews in sorted order and shows a part of it, which grows with each
 * click on the button for more. Showing the list, a change of news and that button all lead to
 * Rebuild, which works out the whole list again and reuses the entries by index.
 */
#include "framework/liveops/news/view/NewsInstancesPreviewsController.h"

#include "engine/reflection/Describe.h"
#include "engine/widgets/Button.h"

namespace Qorv {

REGISTER_TYPE(NewsInstancesPreviewsController);

void NewsInstancesPreviewsController::Describe(TypeBuilder<NewsInstancesPreviewsController>& type) {
    using Self = NewsInstancesPreviewsController;
    type.Base<ParentViewBehaviour>();
    type.Field("DisplayNewsWithoutExpanding", &Self::DisplayNewsWithoutExpanding_);
    type.Field("LoadMoreCount", &Self::LoadMoreCount_);
    type.Field("LoadMoreButton", &Self::LoadMoreButton_);
    type.Field("NewsPreviewsInstancer", &Self::NewsPreviewsInstancer_);
}

void NewsInstancesPreviewsController::OnCreate() {
    // The service is fetched here alone; without it news_ stays null and Rebuild leaves the list
    // as it is.
    if (AGame::TryGetService(news_))
        news_->OnNewsChanged().AddListener(Bind<&NewsInstancesPreviewsController::Rebuild>(this));
    if (LoadMoreButton_) LoadMoreButton_->OnClick().Add(Bind<&NewsInstancesPreviewsController::LoadMore>(this));
    ParentViewBehaviour::OnCreate();
}

void NewsInstancesPreviewsController::OnShow() {
    ParentViewBehaviour::OnShow();
    Rebuild();
}

void NewsInstancesPreviewsController::LoadMore() {
    ++loadMoreClicks_;
    Rebuild();
}

void NewsInstancesPreviewsController::Rebuild() {
    if (!news_) return;
    const NewsList ordered = Ordered(news_->NewsInstances());
    const int count = static_cast<int>(ordered.size());
    // With 3 at first, 5 more for each click and 7 items, no click shows 3 and one click shows
    // min(7, 8) = 7. The limit keeps the index below within the sorted list.
    const int shown = std::min(count, DisplayNewsWithoutExpanding_ + LoadMoreCount_ * loadMoreClicks_);
    for (int index = 0; index < shown; ++index)
        NewsPreviewsInstancer_[index]->InitializeState(/*active=*/true, ordered[index]);
    // Entries left from a longer list would otherwise go on showing old items.
    NewsPreviewsInstancer_.DeactivateRest(shown);

    if (!LoadMoreButton_) return;
    LoadMoreButton_->GetObject().SetActive(shown < count);
    // Keeps the button behind its siblings, among them any that the loop has added.
    LoadMoreButton_->GetTransform().SetAsLastSibling();
}

// News without a period count as the oldest.
NewsList NewsInstancesPreviewsController::Ordered(NewsList news) {
    const auto rank = [](const Ref<NewsInstance>& item) {
        DateTime announced, listed, end;
        item->TryGetIntervalOfLimitedDuration(announced, end);
        item->TryGetDisplayInterval(listed, end);
        // Compared from left to right, the larger first: an unopened item of priority 1 comes
        // before an opened one of priority 9, and the dates count when both of these are equal.
        // The end is fetched but plays no part.
        return std::tuple(!item->HasBeenOpened(), item->Priority(), announced, listed);
    };
    // Stable, so items of equal rank keep the order they came in and don't change places between
    // rebuilds.
    std::ranges::stable_sort(news, std::greater(), rank);
    return news;
}

} // namespace Qorv
