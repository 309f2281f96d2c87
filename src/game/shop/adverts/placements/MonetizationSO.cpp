/*
 * Changes the saved records of the advert places and answers whether a place is still cooling
 * down. A change to one place goes through Entry, which finds or creates its record, and then
 * marks the whole object dirty. The records don't know their owner, so a new method that alters
 * one has to call SetDirty itself or the change may not be saved.
 */
#include "game/shop/adverts/placements/MonetizationSO.h"

#include "engine/reflection/Describe.h"
#include "framework/utils/time/DateTimeHelper.h"

namespace Entities {

REGISTER_TYPE(MonetizationSO);
REGISTER_TYPE(MonetizationDataVariable);

void AdPlacementsUseData::Describe(TypeBuilder<AdPlacementsUseData>& type) {
    using Self = AdPlacementsUseData;
    type.Saved("cooldownStartEpoch", &Self::cooldownStartEpoch_);
    type.Saved("currentCooldownLenght", &Self::cooldownSeconds_);
    type.Saved("cooldownStartRunCount", &Self::cooldownStartRunCount_);
    // This holds an end and not a length, whatever the key says: a rest of 3 battles begun after
    // 10 is saved as 13.
    type.Saved("currentRunCooldownLenght", &Self::cooldownEndRunCount_);
    type.Saved("currentUseStreak", &Self::useStreak_);
    type.Saved("currentMaxUseStreak", &Self::maxUseStreak_);
}

bool AdPlacementsUseData::IsCooldownActive() const {
    // With a start at 1000 and 60 seconds, 1060 is still inside and 1061 is not. A new record has
    // 0 for both, so its difference is all the time since 1970 and it isn't cooling down.
    return DateTimeHelper::NowInEpochSeconds() - cooldownStartEpoch_ <= cooldownSeconds_;
}

void AdPlacementsUseData::IncrementUse(int maxUseStreak) {
    ++useStreak_;
    maxUseStreak_ = maxUseStreak;
}

void AdPlacementsUseData::ResetUseStreak(int maxUseStreak) {
    useStreak_ = 0;
    maxUseStreak_ = maxUseStreak;
}

void AdPlacementsUseData::StartCooldown(int seconds, int gamesPlayed, int battles) {
    // The two lengths are independent: a call with 60 seconds and 0 battles renews the first
    // cool-down and keeps the numbers of the second.
    if (seconds > 0) {
        cooldownSeconds_ = seconds;
        cooldownStartEpoch_ = DateTimeHelper::NowInEpochSeconds();
    }
    if (battles > 0) {
        cooldownStartRunCount_ = gamesPlayed;
        cooldownEndRunCount_ = gamesPlayed + battles;
    }
}

void MonetizationSO::Describe(TypeBuilder<MonetizationSO>& type) {
    type.Base<APersistentVariableSaveObjectDirty>();
    type.Saved("adPlacementsData", &MonetizationSO::adPlacementsData_);
    type.Saved("lastRemoveAdsOfferedRunCount", &MonetizationSO::lastRemoveAdsOfferedRunCount_);
}

AdPlacementsUseData& MonetizationSO::Entry(const std::string& placementID) {
    // An existing record is left untouched by try_emplace, so only a new one needs the save.
    const auto [entry, isNew] = adPlacementsData_.GetBackingDictionary().try_emplace(placementID);
    if (isNew) SetDirty(DirtyFlag::OnEndOfFrame);
    return entry->second;
}

void MonetizationSO::RecordUse(const std::string& placementID, int maxUseStreak) {
    Entry(placementID).IncrementUse(maxUseStreak);
    SetDirty(DirtyFlag::OnEndOfFrame);
}

void MonetizationSO::StartCooldown(const std::string& placementID, int seconds, int gamesPlayed, int battles) {
    Entry(placementID).StartCooldown(seconds, gamesPlayed, battles);
    SetDirty(DirtyFlag::OnEndOfFrame);
}

void MonetizationSO::ResetUseStreak(const std::string& placementID, int maxUseStreak) {
    Entry(placementID).ResetUseStreak(maxUseStreak);
    SetDirty(DirtyFlag::OnEndOfFrame);
}

void MonetizationSO::ResetAllUseStreak() {
    // A limit of -1 fails the test for at least 1 in IsMaxStreakReached, so no place counts as
    // used up until RecordUse brings a real limit again.
    for (auto& [placementID, entry] : adPlacementsData_.GetBackingDictionary())
        entry.ResetUseStreak(-1);
    SetDirty(DirtyFlag::OnEndOfFrame);
}

void MonetizationSO::LastRemoveAdsOfferedRunCount(int gamesPlayed) {
    lastRemoveAdsOfferedRunCount_ = gamesPlayed;
    SetDirty(DirtyFlag::OnEndOfFrame);
}

} // namespace Entities
