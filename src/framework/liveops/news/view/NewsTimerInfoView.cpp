/*
 * Shows the timer of one news item and follows it while the view is on screen. SetNews swaps the
 * item: it leaves the old item's signal first, then puts the view away or brings it back,
 * depending on whether the new item has a timer. OnShow starts to listen and draws once, and later
 * changes of the timer come back through Refresh, which picks the phase and hands title and colour
 * to ShowPhase. They share newsInstance_, which may be null.
 */
#include "framework/liveops/news/view/NewsTimerInfoView.h"

#include "engine/reflection/Describe.h"
#include "engine/text/TextBlock.h"
#include "framework/ui/state/AToggleableBehaviour.h"
#include "framework/ui/timers/BaseTimerController.h"

namespace Qorv {

REGISTER_TYPE(NewsTimerInfoView);

void NewsTimerInfoView::Describe(TypeBuilder<NewsTimerInfoView>& type) {
    using Self = NewsTimerInfoView;
    type.Base<ParentViewBehaviour>();
    type.Field("TimerTitleText", &Self::TimerTitleText_);
    type.Field("TimerDisplayText", &Self::TimerDisplayText_);
    type.Field("DefinedTimerEnded", &Self::DefinedTimerEnded_);
    type.Field("NewsDynamicTimer", &Self::NewsDynamicTimer_);
    type.Field("GreenNewsTimerColor", &Self::GreenNewsTimerColor_);
    type.Field("YellowNewsTimerColor", &Self::YellowNewsTimerColor_);
    type.Field("RedNewsTimerColor", &Self::RedNewsTimerColor_);
    type.Field("TimerStartsInLocalization", &Self::TimerStartsInLocalization_);
    type.Field("TimerEndsInLocalization", &Self::TimerEndsInLocalization_);
}

void NewsTimerInfoView::SetNews(const Ref<NewsInstance>& newsInstance) {
    // This must come before the new item is stored, since StopListening works on whatever
    // newsInstance_ holds; afterwards the old item would keep calling this view.
    StopListening();
    newsInstance_ = newsInstance;
    // Here and not in the refresh, since a view that was put away for the last item is not visible.
    Ref<TimerHandler> handler;
    GetObject().SetActive(newsInstance_ && newsInstance_->HasTimerInfo() && newsInstance_->TryGetTimerHandler(handler));
    if (IsVisible()) OnShow();
}

void NewsTimerInfoView::OnShow() {
    if (!newsInstance_) return;
    newsInstance_->OnTimerChanged().AddListener(Bind<&NewsTimerInfoView::Refresh>(this));
    Refresh();
}

void NewsTimerInfoView::OnHide() {
    StopListening();
}

void NewsTimerInfoView::StopListening() {
    if (newsInstance_) newsInstance_->OnTimerChanged().RemoveListener(Bind<&NewsTimerInfoView::Refresh>(this));
}

void NewsTimerInfoView::Refresh() {
    Ref<TimerHandler> handler;
    // Without a handler there is no timer ID to pass on, so what was shown last is left as it is.
    if (!newsInstance_->TryGetTimerHandler(handler)) return;
    const NewsTimeInfoType phase = newsInstance_->GetTimerInfoType();
    if (DefinedTimerEnded_) DefinedTimerEnded_->State(phase == NewsTimeInfoType::Ended);
    if (NewsDynamicTimer_) NewsDynamicTimer_->TimerID(handler->TimerID());
    switch (phase) {
    case NewsTimeInfoType::None: return;
    case NewsTimeInfoType::StartsIn: return ShowPhase(&TimerStartsInLocalization_, GreenNewsTimerColor_);
    case NewsTimeInfoType::EndsIn: return ShowPhase(&TimerEndsInLocalization_, YellowNewsTimerColor_);
    case NewsTimeInfoType::Ended: return ShowPhase(nullptr, RedNewsTimerColor_);
    }
}

// A null title keeps the text that is there, so only the colour is set.
void NewsTimerInfoView::ShowPhase(const OrmunLocalizedString* title, Color color) {
    if (title && TimerTitleText_) TimerTitleText_->Content(title->ToString());
    if (TimerDisplayText_) TimerDisplayText_->FaceColor(color);
}

} // namespace Qorv
