/*
 * Setting Progress stores the value through SetProgress and then announces it through
 * HandleProgressChanged; derived controllers hook into either step. Displays receive the value
 * through IProgressDisplay, while other listeners use the change event.
 */
#pragma once
// One progress value that is pushed to any number of displays, which authors put together in templates. For a plain
// bar see AProgressBarController.

#include "framework/viewtree/AViewBehaviour.h"

namespace Qorv {

class IProgressDisplay {
public:
    virtual ~IProgressDisplay() = default;
    virtual void SetProgress(float progress) = 0;
};

// The inheritance is virtual so that a display which also reaches IProgressDisplay through
// IProgressBarDisplay has one such base, and one SetProgress to override.
class AProgressDisplay : public AViewBehaviour, public virtual IProgressDisplay {
public:
    static void Describe(TypeBuilder<AProgressDisplay>& type);
};

class AProgressController : public AViewBehaviour {
public:
    static void Describe(TypeBuilder<AProgressController>& type);

    float Progress() const { return Progress_; }
    void Progress(float progress);
    virtual float DisplayedProgress() const = 0;
    virtual void DisplayedProgress(float progress) = 0;
    bool HasConstraint() const { return Constrain_; }
    Vector2 RangeConstraint() const { return Range_; }

    Event<AProgressController&>& OnChangeEvent() { return onChange_; }

protected:
    virtual void SetProgress(float progress);
    // An override must call this one, or the change event stays silent.
    virtual void HandleProgressChanged(float delta) { onChange_.Invoke(*this); }

private:
    float Progress_ = 1;
    bool Constrain_ = true;
    Vector2 Range_{0, 1};
    Event<AProgressController&> onChange_;
};

class BasicProgressController : public AProgressController {
public:
    static void Describe(TypeBuilder<BasicProgressController>& type);

    float DisplayedProgress() const override { return Progress(); }
    void DisplayedProgress(float progress) override { Progress(progress); }

protected:
    // Pushes the value from the template to the displays, which would otherwise wait for the first
    // change.
    void OnStart() override { HandleProgressChanged(0); }
    void HandleProgressChanged(float delta) override;

private:
    std::vector<Ref<AProgressDisplay>> Displays_;
};

} // namespace Qorv
