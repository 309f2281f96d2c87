#pragma once
// The displays of the three definitions behind an item: its own, its type and its rarity. Each can also be given a
// definition without an item.

#include "framework/inventory/displays/AItemInstanceAtomicDisplay.h"

namespace Qorv {

class AToggleableBehaviour;
class IItemTypeDefinition;
class IRarityDefinition;

class AItemDefinitionDisplay : public AItemInstanceAtomicDisplay<> {
public:
    static void Describe(TypeBuilder<AItemDefinitionDisplay>& type);

protected:
    // Without a definition the toggle goes off, and the atomic displays keep what they show.
    void ShowDefinition(const Any& definition);

private:
    Ref<AToggleableBehaviour> AvailableToggle_;
};

// Goes on showing its last definition when the item becomes none.
class ItemDefinitionDisplay : public AItemDefinitionDisplay {
public:
    bool CanDisplay(const Ref<IItemInstance>&) const override { return true; }
    Ref<IItemDefinition> ItemDefinition() const override;
    virtual void SetDefinition(const Ref<IItemDefinition>& definition);

protected:
    void HandleItemChanged(const Ref<IItemInstance>& item) override;

private:
    Ref<IItemDefinition> currentOverrideItemDefinition_;
};

class ItemTypeDisplay : public AItemDefinitionDisplay {
public:
    void SetDefinition(const Ref<IItemTypeDefinition>& type);

protected:
    void HandleItemChanged(const Ref<IItemInstance>& item) override;
};

class ItemRarityDisplay : public AItemDefinitionDisplay {
public:
    void SetDefinition(const Ref<IRarityDefinition>& rarity);

protected:
    void HandleItemChanged(const Ref<IItemInstance>& item) override;
};

} // namespace Qorv
