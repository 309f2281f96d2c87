#pragma once
// Short ways to an item's tags, which find the tags module through the inventory manager.

#include "framework/inventory/tags/IBaseItemTagsInventoryModule.h"
#include "framework/utils/logging/Debug.h"

namespace Qorv {

// None without such a module, or without the manager.
template <class TTag = void>
Ref<IBaseItemTagsInventoryModule<int, TTag>> FindTagsModule(const Ref<IInventoryModuleID>& moduleID) {
    Ref<IBaseItemTagsInventoryModule<int, TTag>> module;
    IInventoryModule::TryGet(moduleID, module);
    return module;
}

// These answer false for a missing module, and log nothing. Without a module ID they ask every tags module.
namespace ItemTags {

template <class TTag> bool HasTag(int itemID, const TTag& tag) {
    const auto manager = AGame::Service<IInventoryManager>();
    return manager && std::ranges::any_of(manager->GetModules<IBaseItemTagsInventoryModule<int, TTag>>(),
                                          [&](const auto& module) { return module->HasTag(itemID, tag); });
}

template <class TTag> bool HasTag(int itemID, const TTag& tag, const Ref<IInventoryModuleID>& moduleID) {
    const auto module = FindTagsModule<TTag>(moduleID);
    return module && module->HasTag(itemID, tag);
}

template <class TTag> bool HasTag(const IItemInstance& item, const TTag& tag) {
    return HasTag(item.UniqueID(), tag);
}

template <class TTag> bool HasTag(const IItemInstance& item, const TTag& tag, const Ref<IInventoryModuleID>& moduleID) {
    return HasTag(item.UniqueID(), tag, moduleID);
}

} // namespace ItemTags

// For these a missing module is an error. Their changes are saved at the end of the frame.
class ItemTagsExtensionMethods {
public:
    using ModuleID = Ref<IInventoryModuleID>;

    template <class TTag>
    static bool TryGetItemTags(const IItemInstance& item, const ModuleID& moduleID, ItemTagList<TTag>& tags) {
        tags = nullptr;
        const auto module = FindOrComplain<TTag>(moduleID);
        return module && module->TryGetItemTags(item.UniqueID(), tags);
    }

    template <class TTag> static bool HasTag(const IItemInstance& item, const ModuleID& moduleID, const TTag& tag) {
        const auto module = FindOrComplain<TTag>(moduleID);
        return module && module->HasTag(item.UniqueID(), tag);
    }

    template <class TTag> static void AddTag(const IItemInstance& item, const ModuleID& moduleID, const TTag& tag) {
        if (const auto module = FindOrComplain<TTag>(moduleID))
            module->AddTag(item.UniqueID(), tag, DirtyFlag::OnEndOfFrame);
    }

    template <class TTag> static bool RemoveTag(const IItemInstance& item, const ModuleID& moduleID, const TTag& tag) {
        const auto module = FindOrComplain<TTag>(moduleID);
        return module && module->RemoveTag(item.UniqueID(), tag, DirtyFlag::OnEndOfFrame);
    }

private:
    template <class TTag> static Ref<IBaseItemTagsInventoryModule<int, TTag>> FindOrComplain(const ModuleID& moduleID) {
        const auto module = FindTagsModule<TTag>(moduleID);
        if (!module)
            Debug::LogErrorFormat("[ItemTagsExtensionMethods] Unable to find IBaseItemTagsInventoryModule<int, {0}>",
                                  Engine::TypeName<TTag>());
        return module;
    }
};

} // namespace Qorv
