#pragma once
// Shows the items of one module in a grid, each with a display of its own, which suits a few dozen. Its details window
// is opened with an InventoryWindowContext<>.

#include "engine/layout/Fitters.h"
#include "engine/layout/Layout.h"
#include "framework/inventory/displays/lists/AInventoryItemsViewController.h"
#include "framework/inventory/displays/lists/InventorySection.h"
#include "framework/inventory/displays/lists/InventoryWindowContext.h"
#include "framework/utils/extensions/QuindleExtensions.h"
#include "framework/utils/logging/Debug.h"
#include "framework/view/windows/WindowManager.h"

namespace Qorv {

template <class TItemInstance>
class GenericInventoryItemsViewController : public AInventoryItemsViewController<TItemInstance> {
    using Self = GenericInventoryItemsViewController;
    using Parent = AInventoryItemsViewController<TItemInstance>;

public:
    static void Describe(TypeBuilder<Self>& type) {
        type.template Base<Parent>();
        type.Field("InventorySection", &Self::InventorySection_);
        type.Field("ContentSizeFitter", &Self::ContentSizeFitter_);
    }

    void Refresh() override {
        UpdateItems();
        if (ContentSizeFitter_ && this->GetObject().ActiveInHierarchy())
            QuindleExtensions::InvokeOnEndOfFrame(this, Bind<&Self::RebuildLayout>(this));
    }

protected:
    void OnCreate() override {
        Parent::OnCreate();
        if (this->ItemsModule()) return;
        Debug::LogErrorFormat(this, "[{0}] Unable to find '{1}' service", this->TypeName(),
                              Engine::TypeName<typename Parent::Module>());
    }

    void OnDestroy() override {
        Parent::OnDestroy();
        InventorySection_.Dispose();
    }

    void OpenItemDetails(const Ref<WindowDefinition>& window, const Ref<IItemInstance>& item) override {
        const auto context = New<InventoryWindowContext<>>(item, /*showButtons=*/true);
        AGame::Service<WindowManager>()->OpenWindowOnRoot(window, context, Bind<&Self::OnItemDetailWindowClosed>(this));
    }

    virtual void OnItemDetailWindowClosed(const Ref<WindowReturnData>& returnData) {}
    virtual void UpdateItems() { InventorySection_.SetData(this->SortedItems(), &Parent::ShowItem); }

    InventorySection<Ref<TItemInstance>, AItemMasterDisplay> InventorySection_;

private:
    // The second pass lays the grid out in the size that the first has given it.
    void RebuildLayout() {
        for (int pass = 0; pass < 2; ++pass)
            Layout::RebuildNow(ContentSizeFitter_->GetTransform());
    }

    Ref<ContentSizeFitter> ContentSizeFitter_;
};

} // namespace Qorv
