#pragma once
// The card of one age in the timeline's strip. A template may leave out any of its parts.

#include "framework/viewtree/AViewBehaviour.h"

namespace Engine {
class Text;
}

namespace Qorv {
class AToggleableBehaviour;
class DynamicSpriteDisplay;
class IDynamicSpriteAssetController;
class OrmunLocalizedString;
class TweenAnimationController;
} // namespace Qorv

namespace Entities {

class AgeDefinition;
class ArmyView;

class TimelineAgeView : public AViewBehaviour {
public:
    static void Describe(TypeBuilder<TimelineAgeView>& type);

    void SetImage(const Ref<IDynamicSpriteAssetController>& image);
    void SetTitle(const OrmunLocalizedString& title);
    void SetDesc(const OrmunLocalizedString& description);
    void SetArmy(const AgeDefinition& age);
    void SetUnlocked(bool isUnlocked);
    void SetAgeNumber(int number);
    void PlayUnlockAnimation();

private:
    Ref<AToggleableBehaviour> UnlockedToggle_;
    // On for the first age of a timeline, which only a travel reveals.
    Ref<AToggleableBehaviour> FirstAgeToggle_;
    Ref<DynamicSpriteDisplay> Image_, ImageForUnlockAnimation_;
    Ref<Text> Title_, Description_, Number_;
    Ref<ArmyView> Army_;
    Ref<TweenAnimationController> UnlockAnimation_;
};

} // namespace Entities
