#pragma once
// What this device remembers of its cloud save, by save ID: when the unit last changed here, and when it was last
// uploaded. The next start decides by these times which copy counts. They hold for one player only.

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
        std::string Fingerprint; // Of the text that was uploaded.
    };

    static void Describe(TypeBuilder<CloudSaveSO>& type);

    void TrySetLocalSaveTimestamp(const std::string& saveID);
    // Without one it gives the earliest date.
    bool TryGetLocalSaveTimestamp(const std::string& saveID, UDateTime& timestamp) const;
    void TrySetCloudSaveTriggeredTimestamp(const std::string& saveID, SyncData sync);
    bool TryGetCloudSaveTriggeredTimestamp(const std::string& saveID, std::optional<SyncData>& sync) const;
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
