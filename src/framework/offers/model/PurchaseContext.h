#pragma once
// One attempt to buy an offer: where it began, how far it has come, and what came of it. It belongs to whoever started
// the purchase; a handler holds it only while it waits for a video or the store.

#include "framework/offers/OfferTypes.h"

namespace Qorv {

class IRewardInstance;
struct StoreProduct;

enum class PurchaseState { Undefined, Pending, Success, Failed };

enum class OfferPurchaseFailureReason {
    None,
    Unknown,
    InsufficientFunds,
    ExistingPurchasePending,
    VideoNotLoaded,
    InvalidOfferType,
    ClaimingRewardFailed,
};

class PurchaseContext : public Object {
public:
    // For a purchase that was started without a context.
    static Ref<PurchaseContext> GetDefaultContext() { return New<PurchaseContext>("Undefined"); }

    explicit PurchaseContext(std::string locationID = {}, const Ref<AOfferDisplay<>>& offerDisplay = nullptr)
        : locationID_(std::move(locationID)), offerDisplay_(offerDisplay) {}

    // Also the placement of the purchase's video. Empty for a store purchase that nobody started in this run.
    const std::string& LocationID() const { return locationID_; }
    // None if no display started the purchase, or if it is gone.
    Ref<AOfferDisplay<>> OfferDisplay() const { return offerDisplay_.Lock(); }

    PurchaseState State() const { return state_; }
    void State(PurchaseState state) { state_ = state; }
    OfferPurchaseFailureReason FailureReason() const { return failureReason_; }
    void FailureReason(OfferPurchaseFailureReason reason) { failureReason_ = reason; }
    bool HasFailed() const { return state_ == PurchaseState::Failed; }
    void SetFailed(OfferPurchaseFailureReason reason);

    // What the claim step has generated.
    const Ref<IRewardInstance>& RewardInstance() const { return rewardInstance_; }
    void RewardInstance(Ref<IRewardInstance> reward) { rewardInstance_ = std::move(reward); }
    // Set when a real-money purchase is completed.
    const Ref<StoreProduct>& Product() const { return product_; }
    void Product(Ref<StoreProduct> product) { product_ = std::move(product); }

private:
    std::string locationID_;
    WeakRef<AOfferDisplay<>> offerDisplay_;
    PurchaseState state_ = PurchaseState::Undefined;
    OfferPurchaseFailureReason failureReason_ = OfferPurchaseFailureReason::None;
    Ref<IRewardInstance> rewardInstance_;
    Ref<StoreProduct> product_;
};

// A purchase that waits for a video or for the store.
struct OfferData {
    Ref<IBaseOffer> OfferDefinition;
    Ref<PurchaseContext> Context;
};

} // namespace Qorv
