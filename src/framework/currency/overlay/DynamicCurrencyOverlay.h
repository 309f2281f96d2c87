#pragma once
// The bar itself: an upper and a lower strip, in which a currency has an entry only while somebody needs it. It takes
// the animated gains of the player's pockets and lets them fly into their entries, and shows each spending. It must be
// created after the currency service.

#include "engine/base/OrderedMap.h"
#include "framework/currency/overlay/ACurrencyOverlay.h"
#include "framework/currency/pockets/CurrencyPocket.h"

namespace Engine {
class CanvasGroup;
}

namespace Qorv {

class DynamicCurrencyOverlayItem;
class MultiCurrencyChunksManager;

class DynamicCurrencyOverlay : public ACurrencyOverlay,
                               public virtual ICurrencyAnimatedChangeHandler<int>,
                               public virtual ICurrencyAnimatedChangeHandler<double> {
public:
    using Item = DynamicCurrencyOverlayItem;

    static void Describe(TypeBuilder<DynamicCurrencyOverlay>& type);

    void SetDisplayedCurrencies(const std::vector<CurrencyRef>& currencies) override;
    void WillRequireCurrencies(const std::vector<CurrencyRef>& currencies) override;
    void IndicateNotEnoughCurrency(const CurrencyRef& currency) override;
    // These fade the whole bar.
    void AnimateIn(float duration);
    void AnimateOut(float duration);

    bool TryHandleCurrencyAnimatedChange(CurrencyPocketInt& pocket, const CurrencyAnimatedChange<int>& change) override;
    bool TryHandleCurrencyAnimatedChange(CurrencyPocketDouble& pocket,
                                         const CurrencyAnimatedChange<double>& change) override;
    void TryRegisterCallbacks(const Ref<ACurrencyPocket<>>& pocket);
    void UnregisterCallbacks(const Ref<ACurrencyPocket<>>& pocket);

    const std::vector<Ref<Item>>& ActiveItems() const { return activeItems_; }
    const Ref<Qorv::MultiCurrencyChunksManager>& MultiCurrencyChunksManager() const {
        return MultiCurrencyChunksManager_;
    }
    bool IsAnimatingAddedChunks() const { return isAnimatingAddedChunks_; }
    bool IsAnimatingSpentChunks() const { return isAnimatingSpentChunks_; }
    // One of these two has changed.
    Event<>& OnChunksAnimationStateEvent() { return onChunksAnimationState_; }
    Event<Item&>& OnDisplayedCurrencyUpdatedEvent() { return onDisplayedCurrencyUpdated_; }

protected:
    void OnCreate() override;
    void OnDestroy() override;

private:
    std::vector<CurrencyRef> AllCurrencies() const;
    bool TryAnimateGain(const CurrencyRef& currency, double gain, std::optional<Vector3> start, float delay);
    void OnCurrencyDisplayValueChange(ACurrencyPocket<>& pocket, const ICurrencyChange& change);
    void AnimateCurrencySpend(Item& item, double changeDelta);

    Ref<Item> FindActiveItem(const CurrencyRef& currency) const;
    // None for a currency that belongs to neither strip.
    Ref<Item> GetActivatedItem(const CurrencyRef& currency);
    Ref<Item> TakeItem(const CurrencyRef& currency, const Ref<Transform>& strip);
    void OnItemStateUpdated(Item& item);
    void UpdateChunkFlags();

    Ref<Transform> UpParentTransform_;
    Ref<Transform> DownParentTransform_;
    Ref<CanvasGroup> CanvasGroup_;
    Ref<SceneObject> OverlayItemTembrel_;
    Ref<Qorv::MultiCurrencyChunksManager> MultiCurrencyChunksManager_;
    std::vector<CurrencyRef> UpCurrencies_;
    std::vector<CurrencyRef> DownCurrencies_;
    OrderedMap<CurrencyRef, std::string> CurrencyFreeTimerIds_; // For the entries' notification marks.

    std::vector<Ref<ACurrencyPocket<>>> watchedPockets_;
    std::vector<Ref<Item>> activeItems_;
    std::vector<Ref<Item>> idleItems_;
    bool isAnimatingAddedChunks_ = false;
    bool isAnimatingSpentChunks_ = false;
    Event<> onChunksAnimationState_;
    Event<Item&> onDisplayedCurrencyUpdated_;
};

} // namespace Qorv
