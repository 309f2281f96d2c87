/*
 * Records by offer ID when each offer was shown and bought, and how often it was bought or has
 * expired. The Register methods write the entries and create them on first use; the getters only
 * look them up, so asking about an unknown ID adds nothing to the save.
 */
#include "framework/offers/special/SpecialOffersSO.h"

#include "engine/reflection/Describe.h"
#include "framework/persistence/timers/TimerUtils.h"

namespace Qorv {
namespace {

std::optional<DateTime> TimeOf(const OrderedMap<std::string, DateTime>& times, const std::string& offerID) {
    const DateTime* time = times.Find(offerID);
    return time ? std::optional(*time) : std::nullopt;
}

// An ID without an entry counts as 0, so callers needn't tell a new offer from an unsold one.
int CountOf(const OrderedMap<std::string, int>& counts, const std::string& offerID) {
    const int* count = counts.Find(offerID);
    return count ? *count : 0;
}

} // namespace

REGISTER_TYPE(SpecialOffersSO);

void SpecialOffersSO::Describe(TypeBuilder<SpecialOffersSO>& type) {
    type.Implements<ISpecialOffersSO>();
    type.Saved("actRew", &SpecialOffersSO::activeRewardPack_);
    type.Saved("boughtSpOfTS", &SpecialOffersSO::boughtTimes_);
    type.Saved("spOfBoughtCount", &SpecialOffersSO::boughtCounts_);
    type.Saved("spOfExpCount", &SpecialOffersSO::expiredCounts_);
    type.Saved("shownSpOfTS", &SpecialOffersSO::shownTimes_);
    type.Saved("lastShownSpOfT", &SpecialOffersSO::lastShownTime_);
}

std::optional<DateTime> SpecialOffersSO::TryGetSpecialOfferLastShownTime(const std::string& offerID) const {
    return TimeOf(shownTimes_, offerID);
}

std::optional<DateTime> SpecialOffersSO::TryGetSpecialOfferLastBoughtTime(const std::string& offerID) const {
    return TimeOf(boughtTimes_, offerID);
}

void SpecialOffersSO::RegisterSpecialOfferShown(const std::string& offerID) {
    // One reading of the clock goes to both, so the offer's own time and the overall one agree
    // exactly.
    lastShownTime_ = shownTimes_[offerID] = TimerUtils::Now();
}

// Time and count have to change together: SpecialOfferRewardPack takes one off the count while
// this time is recent.
void SpecialOffersSO::RegisterSpecialOfferBought(const std::string& offerID) {
    boughtTimes_[offerID] = TimerUtils::Now();
    ++boughtCounts_[offerID];
}

void SpecialOffersSO::RegisterSpecialOfferExpired(const std::string& offerID) {
    ++expiredCounts_[offerID];
}

int SpecialOffersSO::GetNumTimesSpecialOfferBought(const std::string& offerID) const {
    return CountOf(boughtCounts_, offerID);
}

int SpecialOffersSO::GetNumTimesSpecialOfferExpired(const std::string& offerID) const {
    return CountOf(expiredCounts_, offerID);
}

// Adds up the counts of all IDs, also of those no longer on offer: two of one and one of another
// make 3.
int SpecialOffersSO::GetTotalTimesSpecialOfferBought() const {
    int total = 0;
    for (const auto& [offerID, count] : boughtCounts_)
        total += count;
    return total;
}

void SpecialOffersSO::WipeData() {
    activeRewardPack_ = nullptr;
    boughtTimes_.clear();
    boughtCounts_.clear();
    shownTimes_.clear();
    lastShownTime_ = std::nullopt;
}

} // namespace Qorv
