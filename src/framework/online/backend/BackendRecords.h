#pragma once
// What goes to the back-end and comes back from it. These are plain values, so they may cross threads. Times are UTC.

#include "engine/base/DateTime.h"
#include "engine/json/JsonValue.h"

#include <map>

namespace Qorv {

struct BackendOptions {
    std::string environmentName;
    std::optional<bool> isTelemetryDisabled; // None leaves it to the back-end.
};

// Accounts

struct SignInRequest {
    bool createAccount = false;
};

struct LinkRequest {
    bool forceLink = false; // Takes the identity away from another player who has it.
};

// Who the player is to somebody else, such as the phone's platform.
struct PlayerIdentity {
    std::string typeId; // The provider's name.
    std::string userId;

    bool operator==(const PlayerIdentity&) const = default;
};

struct PlayerAccountInfo {
    std::string id;
    std::optional<Engine::DateTime> createdAt;
    std::vector<PlayerIdentity> identities;
    std::string username; // The chosen name without its suffix, or empty.

    std::optional<std::string> UserIdAt(std::string_view provider) const {
        for (const PlayerIdentity& identity : identities)
            if (identity.typeId == provider) return identity.userId;
        return std::nullopt;
    }
};

struct PlayerNotification {
    std::string id;
    std::string caseId;
    std::string message;
    std::string playerId;
    std::string projectId;
    std::string type;
    std::string createdAt; // Milliseconds since 1970, in decimal.
};

struct BackendSession {
    std::string token; // A secret, which must never reach a log.
    PlayerAccountInfo record;
    std::string fullName; // As "Knight#1234", or empty while no name was chosen.
    std::optional<std::string> lastNotificationDate;
};

// Cloud save

struct CloudItem {
    std::string key;
    Engine::JsonValue value;
    std::string writeLock; // Changes with every write.
    std::optional<Engine::DateTime> modified;
    std::optional<Engine::DateTime> created;
};

struct CloudItemKey {
    std::string key;
    std::string writeLock;
    std::optional<Engine::DateTime> modified;
};

using CloudValues = std::map<std::string, Engine::JsonValue>;
using CloudItems = std::map<std::string, CloudItem>;

// Leaderboards

struct LeaderboardEntry {
    std::string playerId;
    std::string playerName; // The full name, or empty.
    int rank = -1;          // From 0.
    double score = 0;
    std::string tier;
    Engine::DateTime updatedTime;
    std::string metadata; // A JSON text, or empty.
};

struct LeaderboardPage {
    std::vector<LeaderboardEntry> results; // The best first.
};

struct LeaderboardEntriesOfPlayers {
    std::vector<LeaderboardEntry> results; // The best first.
    std::vector<std::string> missingPlayerIds;
};

struct LeaderboardVersion {
    std::string id;
    Engine::DateTime start;
    Engine::DateTime end;
};

struct LeaderboardVersions {
    std::string leaderboardId;
    std::string versionId;
    Engine::DateTime nextReset;              // DateTime::MinValue for a board that never resets.
    std::vector<LeaderboardVersion> results; // The latest archived versions, the oldest of them first.
    int totalArchivedVersions = 0;
};

struct PageOptions {
    int offset = 0;
    int limit = 10;
    bool includeMetadata = false;
};

struct RangeOptions {
    int rangeLimit = 5; // Entries on either side of the player's.
    bool includeMetadata = false;
};

struct EntryOptions {
    bool includeMetadata = false;
};

struct AddScoreOptions {
    // The version in which the score was earned. The back-end refuses any but the current one.
    std::optional<std::string> versionId;
    std::string metadata;
};

struct VersionsOptions {
    int limit = 10;
};

} // namespace Qorv
