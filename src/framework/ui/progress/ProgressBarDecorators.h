#pragma once
// What can be added to a bar: colours that follow it, dividing marks, and its value in words.

#include "framework/viewtree/AViewBehaviour.h"

namespace Engine {
class TextBlock;
}

namespace Qorv {

class AProgressBarController;

// Colours the fill of the bar on its object. The colour stays near the empty one for long, and hurries at the top.
class ProgressBarGradientColorController : public Component {
public:
    static void Describe(TypeBuilder<ProgressBarGradientColorController>& type);

    virtual Color GetColor(float value) const { return Lerp(EmptyColor_, FullColor_, value * value); }

private:
    void OnCreate() override;
    void Recolor(AProgressBarController& bar);

    Color EmptyColor_ = Color::Red(), FullColor_ = Color::Green();
};

// Colours the delta fill of the bar on its object by the direction of the change.
class DeltaProgressBarColorController : public Component {
public:
    static void Describe(TypeBuilder<DeltaProgressBarColorController>& type);

private:
    void OnCreate() override;
    void Recolor(AProgressBarController& bar);

    Color IncreasingColor_ = Color::Green(), DecreasingColor_ = Color::Red();
};

class ProgressBarSegmentsController : public Component {
public:
    static void Describe(TypeBuilder<ProgressBarSegmentsController>& type);

    // Missing segments are made as children of its object; spare ones are switched off.
    void SetSegmentCount(int count);

private:
    std::vector<Ref<SceneObject>> segments_;
    Ref<SceneObject> segmentTembrel_;
};

// "50%". With a delta bar that animates, the number runs to the new value.
class ProgressBarPercentageDisplay : public AViewBehaviour {
public:
    static void Describe(TypeBuilder<ProgressBarPercentageDisplay>& type);

private:
    void OnShow() override;
    void OnHide() override;
    void Follow(AProgressBarController& bar);
    void ShowValue(float value);

    Ref<AProgressBarController> ProgressBarController_;
    Ref<TextBlock> ValueText_;
    float currentTweenTarget_ = 0;
    float lastShownValue_ = 0;
};

} // namespace Qorv
