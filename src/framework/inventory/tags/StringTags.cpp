/*
 * Registers the text tag classes, so that data can name them as a "$type", along with the list
 * type that holds the saved entries. The module's save variable is described as required.
 */
#include "framework/inventory/tags/StringTags.h"

namespace Qorv {

REGISTER_TYPE(StringItemTagsPersistentVariable);
REGISTER_TYPE(PersistentListSaveObject<StringItemTagsInventoryModule::Entry>);
REGISTER_TYPE(StringItemTagsInventoryModule);
REGISTER_TYPE(StringNewItemTagging);
REGISTER_TYPE(StringItemTagToggleDisplay);

void StringItemTagsInventoryModule::Describe(TypeBuilder<StringItemTagsInventoryModule>& type) {
    type.Base<AItemTagsInventoryModule>();
    type.Field("SaveDataVariable", &StringItemTagsInventoryModule::SaveDataVariable_).Required();
}

} // namespace Qorv
