#pragma once
// The bases of the displays under a ParentAtomicDisplay. T is the interface of the aspect that one is about.

#include "framework/ui/atomic/IAtomicDisplay.h"
#include "framework/ui/state/AToggleableBehaviour.h"
#include "framework/viewtree/AViewBehaviour.h"

namespace Qorv {

template <class T = void> class AChildAtomicDisplay;

template <> class AChildAtomicDisplay<void> : public AViewBehaviour, public virtual IAtomicDisplay<> {
public:
    static void Describe(TypeBuilder<AChildAtomicDisplay>& type);
};

// Keeps what it shows when it is handed an object without the aspect.
template <class T> class AChildAtomicDisplay : public AChildAtomicDisplay<> {
public:
    bool CanDisplay(const Any& object) const override { return object.Is<Ref<T>>(); }
    void DisplayObject(const Any& object) override {
        if (const Ref<T> target = object.As<T>()) DisplayTargetType(*target);
    }

protected:
    virtual void DisplayTargetType(T& target) = 0;
};

// Shows only whether the object has the aspect.
template <class T> class AAvailableToggleAtomicUI : public AChildAtomicDisplay<> {
public:
    static void Describe(TypeBuilder<AAvailableToggleAtomicUI>& type) {
        type.template Base<AChildAtomicDisplay<>>();
        type.Field("AvailabilityToggle", &AAvailableToggleAtomicUI::AvailabilityToggle_);
    }

    bool CanDisplay(const Any& object) const override { return object.Is<Ref<T>>(); }
    void DisplayObject(const Any& object) override {
        if (AvailabilityToggle_) AvailabilityToggle_->State(CanDisplay(object));
    }

private:
    Ref<AToggleableBehaviour> AvailabilityToggle_;
};

} // namespace Qorv
