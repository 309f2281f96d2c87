#pragma once
// What this device remembers of its cloud save, by save ID: when the player last changed the unit, unless the cloud has
// that, when it was last uploaded, and which text the cloud holds. The next start decides by that which copy counts. It
// holds for one player only.

#include "framework/data/values/UDateTime.h"
#include "framework/persistence/variables/APersistentVariableDirty.h"

#include <map>

namespace Qorv {

class CloudSaveSO : public APersistentVariableSaveObjectDirty {
public:
    struct SyncData {
        static void Describe(TypeBuilder<SyncData>& type);

        // Neither end belongs to it.
        bool IsDuringThisSync(DateTime utc) const { return SyncTriggered.UTC() < utc && utc < SyncCompleted.UTC(); }

        UDateTime SyncTriggered;
        UDateTime SyncCompleted;
        // Of the cloud's text as this device knows it, and of those sent there since that may not have arrived.
        std::string Fingerprints;
    };

    static void Describe(TypeBuilder<CloudSaveSO>& type);

    void TrySetLocalSaveTimestamp(const std::string& saveID);
    // Without one it gives the earliest date.
    bool TryGetLocalSaveTimestamp(const std::string& saveID, UDateTime& timestamp) const;
    // Once the cloud has the change, or its own copy has taken the place of that.
    void ForgetLocalSaveTimestamp(const std::string& saveID);
    void TrySetCloudSaveTriggeredTimestamp(const std::string& saveID, SyncData sync);
    // Without an upload it gives an empty one.
    bool TryGetCloudSaveTriggeredTimestamp(const std::string& saveID, SyncData& sync) const;
    // Before a text is sent.
    void AddFingerprint(const std::string& saveID, const std::string& fingerprint);
    // Forgets all times, and saves at once.
    void ClearData();

    // Empty until somebody has been signed in.
    const std::string& PlayerID() const { return playerID_; }
    void PlayerID(std::string playerID);

private:
    std::map<std::string, UDateTime> localSavesChanged_;
    std::map<std::string, SyncData> cloudSaveTriggered_;
    std::string playerID_;
};

class CloudSaveVariable : public APersistentVariableDirty<CloudSaveSO> {};

} // namespace Qorv
