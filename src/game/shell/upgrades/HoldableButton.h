#pragma once
// A button that repeats its click while it is held, ever faster. The ordinary click at the release comes on top.

#include "framework/ui/buttons/EnhancedSelectables.h"

namespace Entities {

class HoldableButton : public EnhancedButton {
public:
    static void Describe(TypeBuilder<HoldableButton>& type);

    void OnPointerDown(PointerEvent& event) override;
    void OnPointerUp(PointerEvent& event) override;

private:
    Routine Hold();

    float MaxHoldInterval_ = 0.5f;
    float MinHoldInterval_ = 0.1f;
    float HoldIntervalDecrease_ = 0.1f;

    RoutineHandle hold_;
};

} // namespace Entities
