#pragma once
// The line that counts down to the start or the end of what a news item announces. For other news it is put away.

#include "framework/liveops/news/NewsInstance.h"
#include "framework/viewtree/ParentViewBehaviour.h"

namespace Engine {
class TextBlock;
}

namespace Qorv {

class AToggleableBehaviour;
class BaseTimerController;

class NewsTimerInfoView : public ParentViewBehaviour {
public:
    static void Describe(TypeBuilder<NewsTimerInfoView>& type);

    void SetNews(const Ref<NewsInstance>& newsInstance);

protected:
    void OnShow() override;
    void OnHide() override;

private:
    void StopListening();
    void Refresh();
    void ShowPhase(const OrmunLocalizedString* title, Color color);

    Ref<TextBlock> TimerTitleText_;
    Ref<TextBlock> TimerDisplayText_;
    Ref<AToggleableBehaviour> DefinedTimerEnded_;
    Ref<BaseTimerController> NewsDynamicTimer_;
    Color GreenNewsTimerColor_;
    Color YellowNewsTimerColor_;
    Color RedNewsTimerColor_;
    OrmunLocalizedString TimerStartsInLocalization_;
    OrmunLocalizedString TimerEndsInLocalization_;

    Ref<NewsInstance> newsInstance_;
};

} // namespace Qorv
