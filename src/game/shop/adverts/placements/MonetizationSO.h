#pragma once
// What is saved of the places at which adverts show: how often each was used in a row, and when it may be used again.
// Times are the device's local time, in seconds since 1970.

#include "framework/persistence/variables/APersistentVariableDirty.h"
#include "framework/utils/collections/SerializableDictionary.h"

namespace Entities {

class AdPlacementsUseData {
public:
    static void Describe(TypeBuilder<AdPlacementsUseData>& type);

    // Up to and including the last second.
    bool IsCooldownActive() const;
    bool IsMaxStreakReached() const { return maxUseStreak_ >= 1 && useStreak_ >= maxUseStreak_; }

    // The limit is the one that held at the last use.
    void IncrementUse(int maxUseStreak);
    void ResetUseStreak(int maxUseStreak);
    // A length of 0 or less leaves that cool-down as it was. The one in battles is only recorded.
    void StartCooldown(int seconds, int gamesPlayed, int battles);

private:
    std::int64_t cooldownStartEpoch_ = 0;
    int cooldownSeconds_ = 0;
    int cooldownStartRunCount_ = 0;
    int cooldownEndRunCount_ = 0;
    int useStreak_ = 0;
    int maxUseStreak_ = 0;
};

class MonetizationSO : public APersistentVariableSaveObjectDirty {
public:
    static void Describe(TypeBuilder<MonetizationSO>& type);

    // A place that isn't there yet is added, and saved.
    const AdPlacementsUseData& GetAdPlacementData(const std::string& placementID) { return Entry(placementID); }
    void RecordUse(const std::string& placementID, int maxUseStreak);
    void StartCooldown(const std::string& placementID, int seconds, int gamesPlayed, int battles);
    void ResetUseStreak(const std::string& placementID, int maxUseStreak);
    // Without a limit, until the next use of each place.
    void ResetAllUseStreak();

    int LastRemoveAdsOfferedRunCount() const { return lastRemoveAdsOfferedRunCount_; }
    void LastRemoveAdsOfferedRunCount(int gamesPlayed);

private:
    AdPlacementsUseData& Entry(const std::string& placementID);

    SerializableDictionary<std::string, AdPlacementsUseData> adPlacementsData_;
    int lastRemoveAdsOfferedRunCount_ = 0;
};

class MonetizationDataVariable : public APersistentVariableDirty<MonetizationSO> {};

} // namespace Entities
