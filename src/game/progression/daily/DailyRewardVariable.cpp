/*
 * Reads and writes the progress of the tracks in one saved object. Reads use Find, so asking about
 * an unknown track gives a default and adds no entry. Writes go through the map's index operator
 * and then mark the variable dirty: dates and days for the end of the frame, the archive and the
 * first-open flag within a second.
 */
#include "game/progression/daily/DailyRewardVariable.h"

namespace Entities {

REGISTER_TYPE(DailyRewardSaveObject);
REGISTER_TYPE(DailyRewardVariable);
REGISTER_TYPE(ADailyRewardDataSOReference);
REGISTER_TYPE(DailyRewardAppdataSOReference);

void DailyRewardSaveObject::Describe(TypeBuilder<DailyRewardSaveObject>& type) {
    // These names are the keys in the save, so a renamed one would no longer find the progress
    // stored under it.
    type.Saved("DailyRewardTrackClaims", &DailyRewardSaveObject::lastClaimedDates);
    type.Saved("DailyRewardTrackDays", &DailyRewardSaveObject::days);
    type.Saved("DailyRewardArchive", &DailyRewardSaveObject::rewardArchive);
    type.Saved("FirstOpen", &DailyRewardSaveObject::firstOpen);
}

DateTime DailyRewardVariable::GetDailyRewardLastClaimedDate(const std::string& trackID) {
    const DateTime* date = DailyRewardTrackLastClaimedDates().Find(trackID);
    // A date this far back is never yesterday, so a new streak starts over at its first check.
    return date ? *date : DateTime::MinValue;
}

// The date is saved without its zone. With one, a journey would move it off midnight, which ends a streak or pays
// twice.
void DailyRewardVariable::SetDailyRewardLastClaimedDate(const std::string& trackID, DateTime date) {
    DailyRewardTrackLastClaimedDates()[trackID] = date.WithKind(DateTimeKind::Unspecified);
    SetDirty(DirtyFlag::OnEndOfFrame);
}

int DailyRewardVariable::GetDailyRewardDay(const std::string& trackID) {
    const int* day = DailyRewardTrackDays().Find(trackID);
    return day ? *day : 0;
}

void DailyRewardVariable::SetDailyRewardDay(const std::string& trackID, int day) {
    DailyRewardTrackDays()[trackID] = day;
    SetDirty(DirtyFlag::OnEndOfFrame);
}

void DailyRewardVariable::SetFirstOpen(bool isFirstOpen) {
    GetValue()->firstOpen = isFirstOpen;
    SetDirty(DirtyFlag::WithinOneSecond);
}

void DailyRewardVariable::ArchiveDailyReward(const std::string& trackID, Ref<IRewardInstance> reward) {
    // The list holds no day numbers; an entry's place stands for its day. So rewards must be
    // archived in the order of their days, and the list cleared before a new round, or day 1 would
    // still give the old round's reward.
    DailyRewardTrackRewardArchive()[trackID].push_back(std::move(reward));
    SetDirty(DirtyFlag::WithinOneSecond);
}

void DailyRewardVariable::ClearDailyRewardArchive(const std::string& trackID) {
    DailyRewardTrackRewardArchive()[trackID].clear();
    SetDirty(DirtyFlag::WithinOneSecond);
}

Ref<IRewardInstance> DailyRewardVariable::GetArchivedDailyReward(const std::string& trackID, int day) {
    const RewardList* archive = DailyRewardTrackRewardArchive().Find(trackID);
    // With two entries, day 2 reads index 1, while days 0 and 3 give null. std::ssize is signed,
    // so the comparison with an int day stays signed too.
    return archive && day >= 1 && day <= std::ssize(*archive) ? (*archive)[day - 1] : nullptr;
}

void DailyRewardAppdataSOReference::Describe(TypeBuilder<DailyRewardAppdataSOReference>& type) {
    type.Base<ADailyRewardDataSOReference>();
    type.Field("Variable", &DailyRewardAppdataSOReference::Variable_).Required();
}

} // namespace Entities
