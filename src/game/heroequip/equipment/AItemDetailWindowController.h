/*
 * Casts the item of the window's context to one class, keeps it, and hands it to a list of
 * displays on each refresh. Preparing the window starts the listening and closing it ends it, so a
 * derived class that follows more signals should override both the start and the stop method and
 * call the base ones.
 */
#pragma once
// The base of the windows that show one item of a class, and refresh whenever a balance changes.

#include "framework/core/game/AGame.h"
#include "framework/currency/global/ICurrencyManager.h"
#include "framework/view/windows/WindowController.h"
#include "game/heroequip/equipment/ItemDetailsWindowContext.h"

namespace Entities {

template <class TItemInstance> class AItemDetailWindowController : public WindowController<ItemDetailsWindowContext> {
public:
    static void Describe(TypeBuilder<AItemDetailWindowController>& type) {
        type.template Base<AWindowController>();
        type.Field("ItemDisplays", &AItemDetailWindowController::ItemDisplays_);
    }

    // It is none if the context's item is of another class.
    const Ref<TItemInstance>& Item() const { return item_; }
    virtual void RefreshItemDetails() { SetItemDisplay(item_); }

protected:
    void PrepareToOpenWindow(const ItemDetailsWindowContext& context) override {
        // The manager is needed by StartFollowingChanges, which uses it without a check, and the
        // item by the refresh, so both are set before those calls.
        currencyManager_ = AGame::Service<ICurrencyManager>();
        item_ = context.Item.As<TItemInstance>();
        StartFollowingChanges();
        RefreshItemDetails();
    }

    void OnShow() override {
        WindowController::OnShow();
        RefreshItemDetails();
    }

    void OnWindowClosed(bool onPreload) override { StopFollowingChanges(); }

    virtual void StartFollowingChanges() { currencyManager_->SignalOnCurrencyChange().AddListener(CurrencyListener()); }

    virtual void StopFollowingChanges() {
        // The check lets a window close that was never prepared and so has no manager yet.
        if (currencyManager_) currencyManager_->SignalOnCurrencyChange().RemoveListener(CurrencyListener());
    }

    // A null item is passed on to the displays as it is, while empty entries in the list are
    // skipped.
    void SetItemDisplay(const Ref<IItemInstance>& item) {
        for (const Ref<AItemMasterDisplay>& display : ItemDisplays_)
            if (display) display->DisplayItemInstance(item);
    }

    void SetDisplaysAutoUpdate(bool isEnabled) {
        for (const Ref<AItemMasterDisplay>& display : ItemDisplays_)
            if (display) display->AutoUpdateOnItemChangeEnabled(isEnabled);
    }

private:
    // Adding and removing both take the listener from here, so the two are sure to match.
    Wallet::ChangeSignal::Listener CurrencyListener() {
        return Bind<&AItemDetailWindowController::OnCurrencyChange>(this);
    }
    void OnCurrencyChange(ACurrencyPocket<>&, const ICurrencyChange&) { RefreshItemDetails(); }

    std::vector<Ref<AItemMasterDisplay>> ItemDisplays_;
    Ref<ICurrencyManager> currencyManager_;
    Ref<TItemInstance> item_;
};

} // namespace Entities
