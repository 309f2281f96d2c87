/*
 * Fixes the tag type of the tag templates to std::string and the item ID to int, so that data can
 * name them as plain classes. The module holds the persistent variable with the saved entries and
 * hands it to its base through SaveDataVariable.
 */
#pragma once
// The tag classes for tags that are plain texts. Letter case counts.

#include "framework/inventory/tags/AItemTagToggleDisplay.h"
#include "framework/inventory/tags/AItemTagsInventoryModule.h"
#include "framework/inventory/tags/InventoryTagging.h"

namespace Qorv {

class StringItemTagsPersistentVariable : public APersistentListVariable<ItemTagsEntry<int, std::string>> {};

class StringItemTagsInventoryModule : public AItemTagsInventoryModule<int, std::string> {
public:
    static void Describe(TypeBuilder<StringItemTagsInventoryModule>& type);

    // Gives the variable out as the list type, so the concrete class is needed just for the field.
    Ref<APersistentListVariable<Entry>> SaveDataVariable() const override { return SaveDataVariable_; }

private:
    Ref<StringItemTagsPersistentVariable> SaveDataVariable_;
};

class StringNewItemTagging : public ANewItemTagging<std::string> {};
class StringItemTagToggleDisplay : public AItemTagToggleDisplay<std::string> {};

} // namespace Qorv
