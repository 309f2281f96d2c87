#pragma once
// The window of one news item. It is opened with a NewsDetailWindowContext; without one it closes at once.

#include "framework/liveops/news/NewsDetailWindowContext.h"
#include "framework/view/windows/BaseWindowController.h"

namespace Engine {
class Button;
class TextBlock;
} // namespace Engine

namespace Qorv {

class NewsInstanceView;
class NewsManager;

class NewsDetailPopupWindowController : public BaseWindowController {
public:
    static void Describe(TypeBuilder<NewsDetailPopupWindowController>& type);

    // A view event with which anything inside the window closes it.
    static constexpr const char* CLOSE_NEWS_DETAIL_EVENT = "CLOSE_NEWS_DETAIL_EVENT";

    Ref<NewsInstance> LinkedNewsInstance() const { return context_ ? context_->NewsInstance : nullptr; }

protected:
    void HandleGameEvent(std::string_view eventID, const Any& param, bool& stopPropagation) override;
    void OnShow() override;
    void PrepareToOpenWindow(const Any& context) override;
    void OnWindowOpening() override;
    void OnWindowClosing() override;
    void OnWindowClosed(bool onPreload) override;

private:
    void RefreshContent();
    void RefreshControlButton(const NewsInstance& newsInstance);
    void OnControlButtonClicked();
    void OnActionInvoked() { anyActionInvoked_ = true; }

    Ref<NewsInstanceView> NewsView_;
    Ref<SceneObject> ControlButtonParent_;
    Ref<Button> ControlButton_;
    Ref<TextBlock> ControlButtonText_;

    bool anyActionInvoked_ = false;
    Ref<NewsDetailWindowContext> context_;
    Ref<NewsManager> news_;
};

} // namespace Qorv
