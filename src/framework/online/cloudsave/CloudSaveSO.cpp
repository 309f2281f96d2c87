/*
 * Holds the change times, the upload records and the player's ID in one save object. The setters
 * alter memory first and then tell SetDirty how soon that must be saved. Both Try getters fill
 * their output in either case, with a default for an unknown ID, and their result says whether
 * there was an entry.
 */
#include "framework/online/cloudsave/CloudSaveSO.h"

#include "engine/base/Clock.h"
#include "engine/base/Strings.h"

namespace Qorv {

REGISTER_TYPE(CloudSaveSO);
REGISTER_TYPE(CloudSaveVariable);

void CloudSaveSO::SyncData::Describe(TypeBuilder<SyncData>& type) {
    type.Saved("trig", &SyncData::SyncTriggered);
    type.Saved("completed", &SyncData::SyncCompleted);
    type.Saved("print", &SyncData::Fingerprints);
}

void CloudSaveSO::Describe(TypeBuilder<CloudSaveSO>& type) {
    type.Base<APersistentVariableSaveObjectDirty>();
    type.Saved("localChangedTS", &CloudSaveSO::localSavesChanged_);
    type.Saved("cloudSaveTriggeredTS", &CloudSaveSO::cloudSaveTriggered_);
    type.Saved("playerID", &CloudSaveSO::playerID_);
}

// The first time since an upload is saved at once, or a sudden death would leave a change of which nobody knows.
void CloudSaveSO::TrySetLocalSaveTimestamp(const std::string& saveID) {
    // The second value is true only for a new entry; a later change overwrites the time and may
    // wait up to a second.
    const bool isFirst = localSavesChanged_.insert_or_assign(saveID, Clock::UtcNow()).second;
    SetDirty(isFirst ? DirtyFlag::OnEndOfFrame : DirtyFlag::WithinOneSecond);
}

void CloudSaveSO::ForgetLocalSaveTimestamp(const std::string& saveID) {
    if (localSavesChanged_.erase(saveID) > 0) SetDirty(DirtyFlag::WithinOneSecond);
}

bool CloudSaveSO::TryGetLocalSaveTimestamp(const std::string& saveID, UDateTime& timestamp) const {
    const bool isKnown = localSavesChanged_.contains(saveID);
    timestamp = isKnown ? localSavesChanged_.at(saveID) : UDateTime(DateTime::MinValue);
    return isKnown;
}

void CloudSaveSO::TrySetCloudSaveTriggeredTimestamp(const std::string& saveID, SyncData sync) {
    // Replaces the whole record, Fingerprints included, so the caller must carry over those it
    // still needs.
    cloudSaveTriggered_[saveID] = std::move(sync);
    SetDirty(DirtyFlag::WithinOneSecond);
}

bool CloudSaveSO::TryGetCloudSaveTriggeredTimestamp(const std::string& saveID, SyncData& sync) const {
    const bool isKnown = cloudSaveTriggered_.contains(saveID);
    sync = isKnown ? cloudSaveTriggered_.at(saveID) : SyncData();
    return isKnown;
}

void CloudSaveSO::AddFingerprint(const std::string& saveID, const std::string& fingerprint) {
    // Creates a record with default times if there was none, after which
    // TryGetCloudSaveTriggeredTimestamp returns true for this ID.
    std::string& known = cloudSaveTriggered_[saveID].Fingerprints;
    // Adding "x1" and then "y2" to an empty text leaves " x1 y2"; adding "x1" again changes
    // nothing.
    if (!Strings::Contains(known, fingerprint)) known += " " + fingerprint;
    SetDirty(DirtyFlag::OnEndOfFrame);
}

void CloudSaveSO::ClearData() {
    localSavesChanged_.clear();
    // The fingerprints go too, being part of these records, while playerID_ stays.
    cloudSaveTriggered_.clear();
    SetDirty(DirtyFlag::Immediate);
}

void CloudSaveSO::PlayerID(std::string playerID) {
    playerID_ = std::move(playerID);
    SetDirty(DirtyFlag::WithinOneSecond);
}

} // namespace Qorv
