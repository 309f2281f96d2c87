#pragma once
// Switches a part of a view between two looks. Code only sets the state; what that changes is up to the kind of toggle
// that the view's author chose.

#include "engine/Engine.h"

namespace Qorv {

class IToggleable {
public:
    virtual ~IToggleable() = default;
    virtual bool State() const = 0;
    virtual void State(bool state) = 0;
};

class AToggleableBehaviour : public Component, public virtual IToggleable {
public:
    static void Describe(TypeBuilder<AToggleableBehaviour>& type);

    bool State() const override { return state_; }
    void State(bool state) override { SetState(state, false); }
    // `immediate` asks a toggle that animates to jump to the end of its transition.
    virtual void SetState(bool state, bool immediate);

protected:
    virtual void UpdateState(bool immediate) = 0;

private:
    std::string Description_;
    bool state_ = false;
};

} // namespace Qorv
