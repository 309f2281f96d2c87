#pragma once
// Shows the items of one module in a long list, with cells only for the rows that can be seen. Its details window is
// opened with the item itself.

#include "framework/inventory/displays/lists/AInventoryItemsViewController.h"
#include "framework/inventory/displays/lists/AInventoryRowsSource.h"
#include "framework/inventory/displays/lists/InventoryItemsSection.h"
#include "framework/view/windows/WindowManager.h"

namespace Qorv {

template <class TItemInstance>
class GenericInventoryItemsRowViewController : public AInventoryItemsViewController<TItemInstance>,
                                               public AInventoryRowsSource {
    using Self = GenericInventoryItemsRowViewController;
    using Parent = AInventoryItemsViewController<TItemInstance>;

public:
    static void Describe(TypeBuilder<Self>& type) {
        type.template Base<Parent>();
        type.Field("Scroller", &Self::Scroller_);
        type.Field("ItemsSection", &Self::ItemsSection_);
    }

    // The list stays where the player has scrolled it.
    void Refresh() override {
        rowsData_.clear();
        ItemsSection_.PopulateRows(this->SortedItems(), rowsData_, &Parent::ShowItem);
        Scroller_->ReloadData(Scroller_->NormalizedScrollPosition());
    }

protected:
    void OnCreate() override {
        Scroller_->DataSource(this);
        Parent::OnCreate();
        if (!this->IsVisible()) Refresh();
    }

    void OpenItemDetails(const Ref<WindowDefinition>& window, const Ref<IItemInstance>& item) override {
        AGame::Service<WindowManager>()->OpenWindowOnRoot(window, item);
    }

private:
    Ref<RecyclingList> Scroller_;
    InventoryItemsSection<Ref<TItemInstance>> ItemsSection_;
};

} // namespace Qorv
