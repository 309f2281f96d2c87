#pragma once
// The displays that give a view another look while it has no item.

#include "framework/inventory/displays/AItemInstanceDisplay.h"

namespace Qorv {

class AMultiStateBehaviour;
class AToggleableBehaviour;

class ItemNullStateDisplay : public AItemInstanceDisplay<> {
public:
    static void Describe(TypeBuilder<ItemNullStateDisplay>& type);

protected:
    void HandleItemChanged(const Ref<IItemInstance>& item) override;

private:
    Ref<AMultiStateBehaviour> StateDisplay_;
    std::string NullStateName_ = "Undefined";
    std::string EnabledStateName_ = "Enabled";
};

// The toggle is on while there is no item.
class ItemNullToggleDisplay : public AItemInstanceDisplay<> {
public:
    static void Describe(TypeBuilder<ItemNullToggleDisplay>& type);

protected:
    void HandleItemChanged(const Ref<IItemInstance>& item) override;

private:
    Ref<AToggleableBehaviour> Toggle_;
};

} // namespace Qorv
