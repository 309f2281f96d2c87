#pragma once
// The button of a plain store product. It shows the store's price, can be pressed while the store is ready, and asks
// the store for the product. All its parts are optional.
//
// APurchaseController<> is any such button, and APurchaseController<T> one for definitions that are a T.

#include "engine/reflection/Describe.h"
#include "framework/purchasing/IPurchasingManager.h"
#include "framework/viewtree/AViewBehaviour.h"
#include "game/shop/view/products/PurchaseDefinition.h"

namespace Engine {
class Button;
class Text;
} // namespace Engine

namespace Entities {

template <class...> class APurchaseController;

template <> class APurchaseController<> : public AViewBehaviour {
public:
    static void Describe(TypeBuilder<APurchaseController>& type);

    virtual Ref<APurchaseDefinition> BaseDefinition() const = 0;
    // A definition of another class, or none, is refused with an error.
    virtual void SetDefinition(const Ref<APurchaseDefinition>& definition) = 0;

protected:
    void OnCreate() override;
    void OnShow() override;
    void OnHide() override;
    void OnAppFocus(bool hasFocus) override;
    // The service doesn't tell when a restore begins or ends.
    void OnFrame() override {
        if (IsVisible()) RefreshButton();
    }

    // None until the view has been shown.
    const Ref<IPurchasingManager>& PurchasingManager() const { return purchasingManager_; }

    virtual void RefreshDefinitionVisual() = 0;
    virtual void OnStateChange();
    virtual void RefreshProductVisual();
    virtual void HandlePurchasingUnavailable();
    virtual void HandleProductNotFound();
    virtual void ShowProduct(const StoreProduct& product);
    virtual void OnPurchaseButtonClicked();
    // Is called for the definition's own product, while the view is shown.
    virtual void OnPurchaseResult(const Ref<StoreProduct>& product, bool isSuccessful, PurchaseFailureReason reason) {}

    void LogWrongDefinitionType(const Ref<APurchaseDefinition>& definition, std::string_view requiredType) const;

private:
    bool IsStoreReady() const { return purchasingManager_ && purchasingManager_->Initialized(); }
    bool IsStoreBusy() const;
    void RefreshButton();
    void ShowPriceText(const std::string& text) const;
    void OnAnyPurchaseResult(Ref<StoreProduct> product, bool isSuccessful, bool, PurchaseFailureReason reason);

    Ref<Button> PurchaseButton_;
    bool DisableInteractionWhenPurchasing_ = true;
    Ref<Text> PriceText_;

    Ref<IPurchasingManager> purchasingManager_;
};

template <class TDefinition> class APurchaseController<TDefinition> : public APurchaseController<> {
public:
    static void Describe(TypeBuilder<APurchaseController>& type) {
        type.template Base<APurchaseController<>>();
        type.Field("Definition", &APurchaseController::Definition_);
    }

    const Ref<TDefinition>& Definition() const { return Definition_; }
    Ref<APurchaseDefinition> BaseDefinition() const override { return Definition_; }

    void SetDefinition(const Ref<APurchaseDefinition>& definition) override {
        const Ref<TDefinition> typed = definition.As<TDefinition>();
        if (!typed) return LogWrongDefinitionType(definition, Engine::TypeName<TDefinition>());
        BindDefinition(typed);
    }
    // This form also takes none.
    void SetDefinition(const std::convertible_to<Ref<TDefinition>> auto& definition) { BindDefinition(definition); }

private:
    void BindDefinition(Ref<TDefinition> definition) {
        Definition_ = std::move(definition);
        RefreshDefinitionVisual();
        if (IsVisible()) OnStateChange();
    }

    Ref<TDefinition> Definition_;
};

} // namespace Entities
