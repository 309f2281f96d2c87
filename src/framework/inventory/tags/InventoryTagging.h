#pragma once
// Two components that tag the items that enter the inventory, and untag those that leave it. They serve all items
// modules, and warn of one that has no tags module with its ID.

#include "engine/reflection/Describe.h"
#include "framework/inventory/tags/ItemTags.h"

namespace Qorv {

void WarnOfMissingTagsModule(const Component& reporter, const IInventoryModule& itemsModule);

template <class TTag> class ANewItemTagging : public Component {
public:
    static void Describe(TypeBuilder<ANewItemTagging>& type) {
        type.template Base<Component>();
        type.Field("NewTag", &ANewItemTagging::NewTag_);
    }

protected:
    void OnStart() override {
        AGame::OnServiceWeak<IInventoryManager>(Bind<&ANewItemTagging::RegisterItemAddedHandler>(this));
    }

private:
    void RegisterItemAddedHandler(const Ref<IInventoryManager>& manager) {
        manager->ItemAddedEvent().AddListener(Bind<&ANewItemTagging::HandleItemAddedEvent>(this));
    }

    void HandleItemAddedEvent(const Ref<IItemInstance>& item, const Ref<IInventoryModule>& module) {
        const auto tags = FindTagsModule<TTag>(module->ModuleID());
        if (!tags) return WarnOfMissingTagsModule(*this, *module);
        tags->AddTag(item->UniqueID(), NewTag_, DirtyFlag::OnEndOfFrame);
    }

    TTag NewTag_{};
};

class AItemTagsCleanerOnItemRemove : public Component {
protected:
    void OnCreate() override;

    virtual void RemovedItemTags(const Ref<IItemInstance>& item, const Ref<IInventoryModule>& module) = 0;

private:
    void Initialize(const Ref<IInventoryManager>& manager);
    void HandleItemRemovedEvent(const Ref<IItemInstance>& item, const Ref<IInventoryModule>& module);
};

class ItemTagsCleanerOnItemRemoveInt : public AItemTagsCleanerOnItemRemove {
protected:
    void RemovedItemTags(const Ref<IItemInstance>& item, const Ref<IInventoryModule>& module) override;
};

} // namespace Qorv
