#pragma once
// A bar, as game code sees it: set its Progress. The kind of controller decides how the shown value follows (at once,
// gliding, or with a delta area), and a display or view draws it. See docs/framework/progress.md.

#include "engine/Engine.h"

namespace Qorv {

class AProgressBarController : public Component {
public:
    static void Describe(TypeBuilder<AProgressBarController>& type);

    float Progress() const { return progress_; }
    void Progress(float progress);
    // The value as it is drawn now.
    virtual float DisplayedProgress() const = 0;
    virtual void DisplayedProgress(float progress) = 0;
    virtual void FIllColor(Color color) = 0;

    bool Constrain() const { return Constrain_; }
    void Constrain(bool constrains) { Constrain_ = constrains; }
    Vector2 Range() const { return Range_; }
    void Range(Vector2 range) { Range_ = range; }

    // After every change, and at every step of an animation.
    Event<AProgressBarController&>& OnChangeEvent() { return onChange_; }

protected:
    float Constrained(float value) const { return Constrain_ ? Math::Clamp(value, Range_.x, Range_.y) : value; }
    // Only stores it.
    void SetProgress(float progress) { progress_ = Constrained(progress); }
    // The delta is that of the value that was asked for, before it was constrained.
    virtual void ProgressChanged(float delta) = 0;
    void RaiseChange() { onChange_.Invoke(*this); }

private:
    float progress_ = 1;
    bool Constrain_ = true;
    Vector2 Range_{0, 1};
    Event<AProgressBarController&> onChange_;
};

} // namespace Qorv
