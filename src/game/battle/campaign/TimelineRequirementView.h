#pragma once
// Shows which timeline and age a gate asks for, counted from 1. Every part of it is optional.

#include "framework/viewtree/AViewBehaviour.h"

namespace Engine {
class TextBinder;
class TextBlock;
} // namespace Engine
namespace Qorv {
class AToggleableBehaviour;
}

namespace Entities {

class TimelineRequirementView : public AViewBehaviour {
public:
    static void Describe(TypeBuilder<TimelineRequirementView>& type);

    // An index of 0 asks for nothing, and switches its toggle off.
    void SetTimelineRequired(int timelineIndexRequired, int ageIndexRequired);

private:
    Ref<TextBinder> TimelineLocalizationParams_; // Takes "TimelineValue".
    Ref<TextBinder> AgeLocalizationParams_;      // Takes "AgeValue".
    Ref<TextBlock> TimelineNumberText_;
    Ref<TextBlock> AgeNumberText_;
    Ref<TextBinder> AgeTitle_;
    Ref<AToggleableBehaviour> ShowAgeToggle_;
    Ref<AToggleableBehaviour> ShowTimelineToggle_;
};

} // namespace Entities
