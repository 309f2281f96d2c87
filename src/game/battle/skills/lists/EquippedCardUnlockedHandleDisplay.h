#pragma once
// A child display that says whether a listed skill is still locked, can be found in packs, or is owned.

#include "framework/inventory/displays/AItemInstanceDisplay.h"

namespace Engine {
class TextBinder;
}

namespace Qorv {
class AMultiStateBehaviour;
}

namespace Entities {

enum class EquipCardState { Locked, Available, Unlocked };

class EquippedCardUnlockedHandleDisplay : public AItemInstanceDisplay<> {
public:
    static void Describe(TypeBuilder<EquippedCardUnlockedHandleDisplay>& type);

protected:
    void HandleItemChanged(const Ref<IItemInstance>& item) override;

private:
    void ShowLockedUntil(int timelineIndex);
    void ShowWithoutTimeline(EquipCardState state);

    Ref<AMultiStateBehaviour> MultiState_;
    // Showing an owned card doesn't hide it, so the state Unlocked must switch off what it stands on.
    Ref<TextBinder> TimeLineText_;
};

} // namespace Entities
