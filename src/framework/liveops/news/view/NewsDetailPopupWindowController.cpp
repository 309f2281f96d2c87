/*
 * Runs the window of one news item from its context to the log entry written after closing.
 * PrepareToOpenWindow takes the context and records the opening, OnWindowOpening attaches the
 * listeners, and OnShow fills the view. While the window is open, a flag notes whether an action
 * of the item has succeeded. The context must last until OnWindowClosed, which needs it to detach
 * the listener and to log the visit.
 */
#include "framework/liveops/news/view/NewsDetailPopupWindowController.h"

#include "engine/reflection/Describe.h"
#include "engine/text/TextBlock.h"
#include "engine/widgets/Button.h"
#include "framework/liveops/news/NewsManager.h"
#include "framework/liveops/news/components/ControlExpressionNewsComponent.h"
#include "framework/liveops/news/view/NewsInstanceView.h"
#include "framework/utils/logging/Debug.h"

namespace Qorv {

REGISTER_TYPE(NewsDetailPopupWindowController);

void NewsDetailPopupWindowController::Describe(TypeBuilder<NewsDetailPopupWindowController>& type) {
    using Self = NewsDetailPopupWindowController;
    type.Base<BaseWindowController>();
    type.Field("NewsView", &Self::NewsView_);
    type.Field("ControlButtonParent", &Self::ControlButtonParent_);
    type.Field("ControlButton", &Self::ControlButton_);
    type.Field("ControlButtonText", &Self::ControlButtonText_);
}

void NewsDetailPopupWindowController::PrepareToOpenWindow(const Any& context) {
    // Cleared first, so that a context of the wrong type can't leave the item of an earlier
    // opening in place.
    context_ = nullptr;
    if (!AGame::TryGetService(news_)) return CloseWindowImmediately();
    if (context.Is<Ref<NewsDetailWindowContext>>()) context_ = context.Get<Ref<NewsDetailWindowContext>>();
    const Ref<NewsInstance> news = LinkedNewsInstance();
    if (!news) return CloseWindowImmediately();
    news_->RecordNewsInstanceOpened(news->ID());
}

// Relies on PrepareToOpenWindow having found an item, as it uses the linked one without a check.
void NewsDetailPopupWindowController::OnWindowOpening() {
    using Self = NewsDetailPopupWindowController;
    // The flag belongs to one visit; without this, an action from an earlier opening would be
    // logged again.
    anyActionInvoked_ = false;
    LinkedNewsInstance()->ActionInvoked().AddListener(Bind<&Self::OnActionInvoked>(this));
    // AddUnique keeps one click from running the action twice if the handler is still attached.
    if (ControlButton_) ControlButton_->OnClick().AddUnique(Bind<&Self::OnControlButtonClicked>(this));
}

void NewsDetailPopupWindowController::OnShow() {
    BaseWindowController::OnShow();
    RefreshContent();
}

void NewsDetailPopupWindowController::RefreshContent() {
    if (!NewsView_) return Debug::LogError("News view is missing!", this);
    const Ref<NewsInstance> news = LinkedNewsInstance();
    if (!news) return;
    NewsView_->SetNewsInstance(news);
    RefreshControlButton(*news);
}

// Shows the button if the item has a control expression, and otherwise hides its parent. The old
// text may stay, as it is then out of sight.
void NewsDetailPopupWindowController::RefreshControlButton(const NewsInstance& newsInstance) {
    Ref<ControlExpressionNewsComponent> component;
    const bool hasButton = newsInstance.TryGetComponentOfType(component);
    if (ControlButtonParent_) ControlButtonParent_->SetActive(hasButton);
    if (hasButton && ControlButtonText_) ControlButtonText_->Content(component->GetControlExpressionButtonText());
}

// The window closes first, so that it doesn't stand over what the action opens.
void NewsDetailPopupWindowController::OnControlButtonClicked() {
    // Local references keep the item and component at hand after CloseWindow, even if the context
    // is cleared meanwhile.
    const Ref<NewsInstance> news = LinkedNewsInstance();
    Ref<ControlExpressionNewsComponent> component;
    if (!news || !news->TryGetComponentOfType(component)) return;
    if (component->ShouldCloseWindowOnInvoke()) CloseWindow();
    component->InvokeAction(*news);
    // Does nothing more to the view if closing has already cleared the context, since there is no
    // linked item then.
    RefreshContent();
}

void NewsDetailPopupWindowController::HandleGameEvent(std::string_view eventID, const Any& param,
                                                      bool& stopPropagation) {
    if (eventID != CLOSE_NEWS_DETAIL_EVENT)
        return BaseWindowController::HandleGameEvent(eventID, param, stopPropagation);
    // The event is meant for this window, so it is kept from travelling further.
    stopPropagation = true;
    CloseWindow();
}

// The button handler goes as closing begins, so no further clicks start an action, while the
// listener for actions stays until OnWindowClosed.
void NewsDetailPopupWindowController::OnWindowClosing() {
    if (ControlButton_)
        ControlButton_->OnClick().Remove(Bind<&NewsDetailPopupWindowController::OnControlButtonClicked>(this));
}

// Only now, because the action that closes the window runs while that is closing.
void NewsDetailPopupWindowController::OnWindowClosed(bool) {
    const Ref<NewsInstance> news = LinkedNewsInstance();
    if (!news) return;
    news->ActionInvoked().RemoveListener(Bind<&NewsDetailPopupWindowController::OnActionInvoked>(this));
    // A linked item implies a context, so its Location can be read here. The context must be
    // dropped after this line.
    news_->LogNewsInteraction(news->ID(), context_->Location, anyActionInvoked_);
    context_ = nullptr;
}

} // namespace Qorv
