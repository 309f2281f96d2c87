#pragma once
// A view that takes on a currency's look, title and description. All its targets are optional.

#include "framework/currency/view/CurrencyVisuals.h"
#include "framework/viewtree/AViewBehaviour.h"

namespace Engine {
class Text;
}

namespace Qorv {

class ABaseCurrencyDisplay : public AViewBehaviour {
public:
    static void Describe(TypeBuilder<ABaseCurrencyDisplay>& type);

    static constexpr std::string_view UNKNOWN_TEXT = "N/A";

    virtual CurrencyRef CurrencyDefinition() const = 0;
    virtual void CurrencyDefinition(const CurrencyRef& currency) = 0;
    virtual void UpdateVisual();

protected:
    void OnShow() override { UpdateVisual(); }

private:
    Ref<Text> TitleText_;
    Ref<Text> DescriptionText_;
    UpdatedGraphicColors UpdatedGraphicColors_;
    UpdatedImageSprites UpdatedImageSprites_;
};

// Shows a currency without an amount.
class CurrencyDefinitionDisplay : public ABaseCurrencyDisplay {
public:
    static void Describe(TypeBuilder<CurrencyDefinitionDisplay>& type);

    CurrencyRef CurrencyDefinition() const override { return CurrencyDefinition_; }
    void CurrencyDefinition(const CurrencyRef& currency) override;

private:
    CurrencyRef CurrencyDefinition_;
};

} // namespace Qorv
