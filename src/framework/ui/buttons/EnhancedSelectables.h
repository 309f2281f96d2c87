#pragma once
// The engine's button and toggle with a further transition between their states, which stands in a component beside
// them and follows their own.

#include "engine/Engine.h"
#include "engine/widgets/Button.h"
#include "engine/widgets/Toggle.h"

namespace Qorv {

class ASelectableTransition : public Object {
public:
    static void Describe(TypeBuilder<ASelectableTransition>& type) {}

    virtual void DoStateTransition(SelectionState state, bool instant) = 0;
};

class EnhancedSelectableAdditionalData : public Component {
public:
    static void Describe(TypeBuilder<EnhancedSelectableAdditionalData>& type);

    // The one beside the control, which is added if there is none.
    static EnhancedSelectableAdditionalData& Of(const Selectable& control);

    void DoStateTransition(SelectionState state, bool instant);

private:
    Ref<ASelectableTransition> CustomTransition_;
};

class EnhancedButton : public Button {
public:
    static void Describe(TypeBuilder<EnhancedButton>& type);

    EnhancedSelectableAdditionalData& Data() const { return EnhancedSelectableAdditionalData::Of(*this); }

protected:
    void DoStateTransition(SelectionState state, bool instant) override;
};

class EnhancedToggle : public Toggle {
public:
    EnhancedSelectableAdditionalData& Data() const { return EnhancedSelectableAdditionalData::Of(*this); }

protected:
    void DoStateTransition(SelectionState state, bool instant) override;
};

} // namespace Qorv
