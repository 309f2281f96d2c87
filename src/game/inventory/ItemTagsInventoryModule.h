#pragma once
// The game's tags module. It can also keep a badge on while any item has a certain tag, as of the end of each frame.

#include "framework/inventory/tags/AItemTagsInventoryModule.h"
#include "game/inventory/ItemTags.h"

#include <map>

namespace Qorv {
class GlobalNotificationHolder;
}

namespace Entities {

class ItemTagsPersistentVariable : public APersistentListVariable<ItemTagsEntry<int, ItemTags>> {};

class ItemTagsInventoryModule : public AItemTagsInventoryModule<int, ItemTags> {
public:
    static void Describe(TypeBuilder<ItemTagsInventoryModule>& type);

    Ref<APersistentListVariable<Entry>> SaveDataVariable() const override { return SaveDataVariable_; }

protected:
    void OnCreate() override;

private:
    void UpdateNotifications();

    Ref<ItemTagsPersistentVariable> SaveDataVariable_;
    std::map<ItemTags, Ref<GlobalNotificationHolder>> Notifications_;
};

} // namespace Entities
