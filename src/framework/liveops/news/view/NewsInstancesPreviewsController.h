#pragma once
// The list of news: those that the player hasn't opened come first, and only a few until more are asked for.

#include "framework/liveops/news/NewsManager.h"
#include "framework/liveops/news/view/NewsInstancePreviewButtonController.h"
#include "framework/ui/lists/DynamicStagelList.h"

namespace Qorv {

// A parent, because it makes its previews while it is being shown.
class NewsInstancesPreviewsController : public ParentViewBehaviour {
public:
    static void Describe(TypeBuilder<NewsInstancesPreviewsController>& type);

protected:
    void OnCreate() override;
    void OnShow() override;

private:
    static NewsList Ordered(NewsList news);
    void Rebuild();
    void LoadMore();

    int DisplayNewsWithoutExpanding_ = 3;
    int LoadMoreCount_ = 3;
    Ref<Button> LoadMoreButton_;
    DynamicStagelList<NewsInstancePreviewButtonController> NewsPreviewsInstancer_;

    int loadMoreClicks_ = 0;
    Ref<NewsManager> news_;
};

} // namespace Qorv
