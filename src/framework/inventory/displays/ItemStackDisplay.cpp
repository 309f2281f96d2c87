/*
 * Writes an item's stack count into a text, between a prefix and a suffix, and hides the text at
 * zero if so configured.
 */
#include "framework/inventory/displays/ItemStackDisplay.h"

#include "engine/reflection/Describe.h"
#include "engine/text/TextBlock.h"
#include "framework/inventory/items/IItemWithStack.h"
#include "framework/ui/state/AToggleableBehaviour.h"
#include "framework/utils/numbers/NumberFormatterDefinition.h"

namespace Qorv {

REGISTER_TYPE(ItemStackDisplay);

void ItemStackDisplay::Describe(TypeBuilder<ItemStackDisplay>& type) {
    type.Base<AItemInstanceDisplay<>>();
    type.Field("ValueText", &ItemStackDisplay::ValueText_);
    type.Field("Prefix", &ItemStackDisplay::Prefix_);
    type.Field("Suffix", &ItemStackDisplay::Suffix_);
    type.Field("NumberFormatter", &ItemStackDisplay::NumberFormatter_);
    type.Field("HideWhenZero", &ItemStackDisplay::HideWhenZero_);
    type.Field("AvailableToggle", &ItemStackDisplay::AvailableToggle_);
}

void ItemStackDisplay::HandleItemChanged(const Ref<IItemInstance>& item) {
    const auto stack = item.As<IItemWithStack>();
    if (AvailableToggle_) AvailableToggle_->State(stack != nullptr);
    // An item without a stack changes neither the text nor its visibility, only the toggle.
    // ShowCount relies on this check of ValueText.
    if (stack && ValueText_) ShowCount(stack->StackCount());
}

void ItemStackDisplay::ShowCount(int count) {
    const std::string number = NumberFormatter_ ? NumberFormatter_->FormatValue(count) : std::to_string(count);
    ValueText_->Content(Prefix_ + number + Suffix_);
    // Switches the text's whole object, so prefix and suffix vanish with the number. It is set on
    // each count, so going from 0 to 5 brings the text back.
    ValueText_.As<Component>()->GetObject().SetActive(!HideWhenZero_ || count > 0);
}

} // namespace Qorv
