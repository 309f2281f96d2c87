/*
 * Keeps the running offer apart from the history: recording a show, a purchase or an expiry leaves
 * the active pack alone, and replacing the pack records nothing. Whoever ends an offer therefore
 * has to do both. Purchases and shows keep a time, while expiries are only counted.
 */
#pragma once
// What is saved of the special offers: the running one, and how each has done. All times are the device's local ones.

#include "engine/base/DateTime.h"
#include "engine/base/OrderedMap.h"
#include "framework/offers/special/ISpecialOfferRewardPack.h"

namespace Qorv {

// What the rest of the offers code needs of the save, without knowing how it is stored.
class ISpecialOffersSO {
public:
    virtual ~ISpecialOffersSO() = default;

    // None between offers.
    virtual const Ref<ISpecialOfferRewardPack>& ActiveRewardPack() const = 0;
    // Null means that no offer is running. The pack carries its reward with it, so dropping it
    // before the grant loses that reward.
    virtual void ActiveRewardPack(Ref<ISpecialOfferRewardPack> pack) = 0;

    // None if the offer hasn't been shown since the last wipe.
    virtual std::optional<DateTime> TryGetSpecialOfferLastShownTime(const std::string& offerID) const = 0;
    virtual std::optional<DateTime> TryGetSpecialOfferLastBoughtTime(const std::string& offerID) const = 0;
    virtual void RegisterSpecialOfferShown(const std::string& offerID) = 0;
    // Raises the count by one at each call, so it must be called once for each purchase.
    virtual void RegisterSpecialOfferBought(const std::string& offerID) = 0;
    virtual void RegisterSpecialOfferExpired(const std::string& offerID) = 0;
    virtual int GetNumTimesSpecialOfferBought(const std::string& offerID) const = 0;
    virtual int GetNumTimesSpecialOfferExpired(const std::string& offerID) const = 0;
    virtual int GetTotalTimesSpecialOfferBought() const = 0;
    // Of any offer.
    virtual const std::optional<DateTime>& LastShownSpecialOfferTime() const = 0;
    // All but how often each has expired.
    virtual void WipeData() = 0;
};

// Plain storage: it checks no delays and no order of offers.
class SpecialOffersSO : public Object, public virtual ISpecialOffersSO {
public:
    static void Describe(TypeBuilder<SpecialOffersSO>& type);

    const Ref<ISpecialOfferRewardPack>& ActiveRewardPack() const override { return activeRewardPack_; }
    void ActiveRewardPack(Ref<ISpecialOfferRewardPack> pack) override { activeRewardPack_ = std::move(pack); }
    std::optional<DateTime> TryGetSpecialOfferLastShownTime(const std::string& offerID) const override;
    std::optional<DateTime> TryGetSpecialOfferLastBoughtTime(const std::string& offerID) const override;
    void RegisterSpecialOfferShown(const std::string& offerID) override;
    void RegisterSpecialOfferBought(const std::string& offerID) override;
    void RegisterSpecialOfferExpired(const std::string& offerID) override;
    int GetNumTimesSpecialOfferBought(const std::string& offerID) const override;
    int GetNumTimesSpecialOfferExpired(const std::string& offerID) const override;
    int GetTotalTimesSpecialOfferBought() const override;
    const std::optional<DateTime>& LastShownSpecialOfferTime() const override { return lastShownTime_; }
    void WipeData() override;

private:
    Ref<ISpecialOfferRewardPack> activeRewardPack_;
    // Only the latest purchase of each offer; an earlier time is overwritten.
    OrderedMap<std::string, DateTime> boughtTimes_;
    OrderedMap<std::string, int> boughtCounts_;
    OrderedMap<std::string, int> expiredCounts_;
    OrderedMap<std::string, DateTime> shownTimes_;
    // The entry of shownTimes_ that was written last, kept apart so that nobody has to search the
    // map for it.
    std::optional<DateTime> lastShownTime_;
};

} // namespace Qorv
