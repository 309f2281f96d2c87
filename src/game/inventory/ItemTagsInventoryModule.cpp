/*
 * Switches badges by the tags that the items have, and registers the types that the tags and their
 * saved list need. The badges are set once on creation, and later at the end of a frame in which
 * tags changed.
 */
#include "game/inventory/ItemTagsInventoryModule.h"

#include "framework/ui/badges/GlobalNotificationHolder.h"

namespace Entities {

REGISTER_ENUM(ItemTags, New);
REGISTER_TYPE(ItemTagsPersistentVariable);
REGISTER_TYPE(PersistentListSaveObject<ItemTagsInventoryModule::Entry>);
REGISTER_TYPE(ItemTagsInventoryModule);

void ItemTagsInventoryModule::Describe(TypeBuilder<ItemTagsInventoryModule>& type) {
    type.Base<AItemTagsInventoryModule>();
    type.Field("SaveDataVariable", &ItemTagsInventoryModule::SaveDataVariable_).Required();
    type.Field("Notifications", &ItemTagsInventoryModule::Notifications_);
}

void ItemTagsInventoryModule::OnCreate() {
    AItemTagsInventoryModule::OnCreate();
    OnTagsChangedSignal().AddEOFListener(Bind<&ItemTagsInventoryModule::UpdateNotifications>(this));
    // The listener runs only after a later change, so the first state has to be set by hand.
    UpdateNotifications();
}

void ItemTagsInventoryModule::UpdateNotifications() {
    // This switches badges off as well as on. An entry without a holder is skipped.
    for (const auto& [tag, holder] : Notifications_)
        if (holder) holder->OwnNotificationEnabled(HasAnyItemTag(tag));
}

} // namespace Entities
