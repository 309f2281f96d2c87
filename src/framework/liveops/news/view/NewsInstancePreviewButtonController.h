#pragma once
// One news item in the list. A tap opens it, or carries out its actions if it says so.

#include "framework/liveops/news/view/NewsInstanceView.h"
#include "framework/viewtree/ParentViewBehaviour.h"

namespace Engine {
class Button;
}

namespace Qorv {

class NewsManager;

class NewsInstancePreviewButtonController : public ParentViewBehaviour {
public:
    static void Describe(TypeBuilder<NewsInstancePreviewButtonController>& type);

    static constexpr const char* Location = "newsWindow";

    void InitializeState(bool active, const Ref<NewsInstance>& newsInstance);

protected:
    void OnCreate() override;

private:
    void OnClicked();
    void ActDirectly(NewsManager* news);

    Ref<NewsInstanceView> NewsView_;
    Ref<Button> Button_;
    Ref<NewsInstance> linkedInstance_;
};

} // namespace Qorv
