#pragma once
// The strip of the timeline window: a card for each age over a bar that is filled up to the player's. It can reveal
// that age, by travelling there from the one before. Only then does the continue button appear.

#include "engine/tween/Tween.h"
#include "framework/ui/lists/DynamicStagelList.h"
#include "framework/viewtree/ParentViewBehaviour.h"
#include "game/shell/timeline/TimelineAgeView.h"

namespace Engine {
class Button;
class Image;
} // namespace Engine

namespace Qorv {
class AutoScroller;
}

namespace Entities {

class TimelineDefinition;

class TimelineScrollerController : public ParentViewBehaviour {
public:
    enum class Entrance { AtOnce, Reveal };

    static void Describe(TypeBuilder<TimelineScrollerController>& type);

    void SetTimeline(const Ref<TimelineDefinition>& timeline, int currentAgeIndex, Entrance entrance);

private:
    Routine ShowStrip(Ref<TimelineDefinition> timeline, int ageIndex, Entrance entrance);
    void CreateCardList();
    void FillCards(const TimelineDefinition& timeline, int ageIndex);
    Routine TravelTo(int ageIndex, int ageCount);
    void JumpTo(int ageIndex);
    void Reveal(int ageIndex);

    Ref<Image> ProgressFill_;
    Ref<Transform> AgeViewParent_;
    Ref<TimelineAgeView> AgeViewTembrel_;
    Ref<AutoScroller> AutoScroller_;
    float ProgressAnimationDuration_ = 1;
    float AnimationDelay_ = 1;
    Ref<Button> ContinueButton_;

    Ref<DynamicStagelList<TimelineAgeView>> cards_;
    RoutineHandle strip_;
    Tween filling_;
};

} // namespace Entities
