#pragma once
// A special offer with its price, and beside it the full price that the discount is taken from. While the player pays,
// the offer's time stands still.

#include "framework/offers/special/ISpecialOfferRewardPack.h"
#include "framework/purchasing/StoreProduct.h"
#include "framework/viewtree/AViewBehaviour.h"

namespace Engine {
class Button;
class Text;
} // namespace Engine

namespace Qorv {

class ARewardInstanceDisplayController;
class IAPPurchaseDisplay;
class TimerView;
struct PriceFormat;

class SpecialOfferDisplay : public AViewBehaviour {
public:
    static void Describe(TypeBuilder<SpecialOfferDisplay>& type);

    bool IsPurchaseInProgress() const { return isPurchaseInProgress_; }
    // Dispatched with true when the offer was bought.
    Signal<bool>& ResultSignal() { return resultSignal_; }

    // Counts as a show of the offer. None leaves the view as it is.
    virtual void SetOffer(const Ref<ISpecialOfferRewardPack>& pack);
    // The purchase display's event of that name has to call this.
    void OnPurchaseResult(const Ref<StoreProduct>& product, bool isSuccessful, PurchaseFailureReason reason);

protected:
    void OnShow() override;
    void OnHide() override;

private:
    void OnPurchaseClicked();
    void Draw();
    void ShowReward();
    void ShowPrices(const ProductMetadata& product);
    bool CanWrite(const PriceFormat& format) const;

    Ref<ARewardInstanceDisplayController> RewardInstanceDisplay_;
    Ref<TimerView> TimerView_;
    Ref<Button> PurchaseButton_;
    // Runs the purchase itself.
    Ref<IAPPurchaseDisplay> IAPPurchaseButton_;
    Ref<Text> OfferName_, OriginalPriceDisplay_, DiscountedPriceDisplay_, DiscountPercentageDisplay_;
    // Hidden while the full price isn't known.
    Ref<SceneObject> OriginalPriceGO_;

    bool isPurchaseInProgress_ = false;
    Signal<bool> resultSignal_;
    Ref<ISpecialOfferRewardPack> currentOffer_;
};

} // namespace Qorv
