#pragma once
// The store's price of one product, or the purchasing service's words for why there is none. It follows the store for
// as long as it is shown.

#include "framework/purchasing/ProductID.h"
#include "framework/viewtree/AViewBehaviour.h"

namespace Engine {
class Text;
}

namespace Qorv {

class AMultiStateBehaviour;
struct StoreProduct;

enum class ProductPriceState { Unavailable, NotFound, Pending, Initialized };

class ProductPriceDisplay : public AViewBehaviour {
public:
    static void Describe(TypeBuilder<ProductPriceDisplay>& type);

    const ProductID& Product() const { return Product_; }
    void Product(ProductID product) { SetProduct(std::move(product)); }
    void SetProduct(ProductID product);
    ProductPriceState CurrentPriceState() const { return currentPriceState_; }
    void Refresh();

protected:
    void OnShow() override;
    void OnHide() override;
    virtual void DisplayPrice(const StoreProduct& product);

    // Without it the display does nothing.
    Ref<Text> PriceText_;

private:
    void ShowNoPrice(ProductPriceState state, const std::string& words);
    void EnterState(ProductPriceState state);

    ProductID Product_;
    // Its states are named after ProductPriceState.
    Ref<AMultiStateBehaviour> PriceMultiState_;

    ProductPriceState currentPriceState_ = ProductPriceState::Unavailable;
};

} // namespace Qorv
