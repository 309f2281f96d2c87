#pragma once
// Buttons that open the shop: at an authored place, or where a currency is sold.

#include "framework/currency/CurrencyTypes.h"
#include "framework/viewtree/AViewBehaviour.h"

namespace Engine {
class Button;
}

namespace Qorv {
class GlobalCurrencyController;
}

namespace Entities {

class AShopOpenContext;
class CurrencyShopContextTranslator;
class OfferDefinitionProvider;

class OpenShopWindowButton : public Component {
public:
    static void Describe(TypeBuilder<OpenShopWindowButton>& type);

protected:
    void OnCreate() override;

private:
    void OnButtonClicked();

    Ref<Button> Button_;
    Ref<AShopOpenContext> ShopOpenContext_;
};

// The base of those that lead to a currency. In a build without store purchases they do nothing.
class AOpenShopWindowButton : public AViewBehaviour {
public:
    static constexpr std::string_view REMOVE_IAPS = "REMOVE_IAPS";

    static void Describe(TypeBuilder<AOpenShopWindowButton>& type);

protected:
    // Does nothing unless the button and the translator are set.
    void RegisterButtonListener();
    static bool CanRegisterButtonListener();
    virtual void OnButtonClicked() = 0;
    void OpenShopFor(const CurrencyRef& currency) const;

private:
    Ref<Button> Button_;
    Ref<CurrencyShopContextTranslator> CurrencyShopContextTranslator_;
};

// Leads to the currency in which an offer is priced.
class OpenShopByOfferButton : public AOpenShopWindowButton {
public:
    static void Describe(TypeBuilder<OpenShopByOfferButton>& type);

protected:
    void OnCreate() override;
    void OnButtonClicked() override;

private:
    Ref<OfferDefinitionProvider> OfferDefinition_;
};

// Leads to the currency that a counter shows.
class OpenShopWindowByCurrencyButton : public AOpenShopWindowButton {
public:
    static void Describe(TypeBuilder<OpenShopWindowByCurrencyButton>& type);

protected:
    void OnCreate() override;
    void OnButtonClicked() override;

private:
    Ref<GlobalCurrencyController> GlobalCurrencyController_;
};

} // namespace Entities
