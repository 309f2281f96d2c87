#pragma once
// The displays of an item's level as a text: "7", "7/10", or the maximum alone. For an item without a level the text
// stays as it is, so let the toggle hide it.

#include "framework/inventory/displays/AItemInstanceDisplay.h"

namespace Engine {
class TextBlock;
}

namespace Qorv {

class AToggleableBehaviour;
class IItemWithLevel;
class IItemWithMaxLevel;

class ItemLevelDisplay : public AItemInstanceDisplay<> {
public:
    static void Describe(TypeBuilder<ItemLevelDisplay>& type);

    void SetInstance(const Ref<IItemWithLevel>& item);

protected:
    void HandleItemChanged(const Ref<IItemInstance>& item) override;

private:
    Ref<TextBlock> ValueText_;
    Ref<AToggleableBehaviour> AvailableToggle_;
};

class ItemLevelWithMaxDisplay : public AItemInstanceDisplay<> {
public:
    static void Describe(TypeBuilder<ItemLevelWithMaxDisplay>& type);

    void SetInstance(const Ref<IItemWithMaxLevel>& item);

protected:
    void HandleItemChanged(const Ref<IItemInstance>& item) override;

private:
    Ref<TextBlock> ValueText_;
    Ref<AToggleableBehaviour> AvailableToggle_;
};

class ItemMaxLevelDisplay : public AItemInstanceDisplay<> {
public:
    static void Describe(TypeBuilder<ItemMaxLevelDisplay>& type);

    void SetInstance(const Ref<IItemWithMaxLevel>& item);

protected:
    void HandleItemChanged(const Ref<IItemInstance>& item) override;

private:
    Ref<TextBlock> ValueText_;
};

} // namespace Qorv
