#pragma once
// What the views of a whole items module share. They show its items in order, follow its changes while they are shown,
// and open a window for the item that is tapped. Without the module they stay empty.

#include "framework/inventory/displays/AItemMasterDisplay.h"
#include "framework/inventory/displays/ItemButtonDisplay.h"
#include "framework/inventory/items/IInventoryItemsModule.h"
#include "framework/inventory/rarities/ItemInstanceSorters.h"
#include "framework/view/windows/WindowDefinition.h"
#include "framework/viewtree/ParentViewBehaviour.h"

namespace Qorv {

template <class TItemInstance> class AInventoryItemsViewController : public ParentViewBehaviour {
public:
    using Module = IReadOnlyInventoryItemsModule<TItemInstance>;

    static void Describe(TypeBuilder<AInventoryItemsViewController>& type) {
        type.template Base<ParentViewBehaviour>();
        type.Field("ItemDetailsWindow", &AInventoryItemsViewController::ItemDetailsWindow_);
    }

    virtual void Refresh() = 0;

protected:
    // The module is looked up first, since linking may show the view at once.
    void OnCreate() override {
        if (const auto manager = AGame::Service<IInventoryManager>()) manager->TryGetModule(itemsModule_);
        ParentViewBehaviour::OnCreate();
    }

    void OnShow() override {
        ParentViewBehaviour::OnShow();
        Refresh();
        if (itemsModule_) itemsModule_->InventoryChangedSignal().AddEOFListener(ChangeListener());
    }

    void OnHide() override {
        if (itemsModule_) itemsModule_->InventoryChangedSignal().RemoveEOFListener(ChangeListener());
        ParentViewBehaviour::OnHide();
    }

    void HandleGameEvent(std::string_view eventID, const Any& param, bool& stopPropagation) override {
        const auto item = param.As<IItemInstance>();
        if (eventID != ItemButtonDisplay::ITEM_CLICKED_EVENT || !item)
            return ParentViewBehaviour::HandleGameEvent(eventID, param, stopPropagation);
        stopPropagation = true;
        if (ItemDetailsWindow_) OpenItemDetails(ItemDetailsWindow_, item);
    }

    virtual void OpenItemDetails(const Ref<WindowDefinition>& window, const Ref<IItemInstance>& item) = 0;

    const Ref<Module>& ItemsModule() const { return itemsModule_; }
    const AItemInstanceSorter& CurrentSortingComparer() const { return ItemInstanceSorters::TypeSorter(); }

    std::vector<Ref<TItemInstance>> SortedItems() const {
        if (!itemsModule_) return {};
        return CurrentSortingComparer().Reorder(itemsModule_->GetAllItems());
    }

    static void ShowItem(AItemMasterDisplay& display, const Ref<TItemInstance>& item) {
        display.DisplayItemInstance(item);
    }

private:
    Action<> ChangeListener() { return Bind<&AInventoryItemsViewController::Refresh>(this); }

    Ref<WindowDefinition> ItemDetailsWindow_;
    Ref<Module> itemsModule_;
};

} // namespace Qorv
