#include "standins/backend/SaveTable.h"

#include "engine/base/Clock.h"
#include "engine/device/Crypto.h"
#include "engine/device/Encoding.h"
#include "framework/online/backend/BackendExceptions.h"
#include "standins/backend/Database.h"

namespace StandIns {

using namespace Engine;
using namespace Qorv;

// The time keeps its full precision: rounded down, an upload would seem older than the change that it holds.
void SaveTable::Save(const CloudValues& values) {
    constexpr std::size_t WriteLockBytes = 16;
    const DateTime now = Clock::UtcNow();
    for (const auto& [key, value] : values) {
        if (key.empty()) throw CloudSaveException(CloudSaveException::InvalidKey, "A key must not be empty.");
        database_.Run("INSERT INTO saves VALUES (?1, ?2, ?3, ?4, ?5, ?5) "
                      "ON CONFLICT DO UPDATE SET value = ?3, write_lock = ?4, modified = ?5",
                      player_, key, value.ToString(), Encoding::ToHex(Crypto::RandomBytes(WriteLockBytes)), now);
    }
}

CloudItems SaveTable::Load(const std::optional<std::set<std::string>>& keys) {
    CloudItems items;
    Rows rows =
        database_.Query("SELECT key, value, write_lock, modified, created FROM saves WHERE player = ?", player_);
    while (rows.Next()) {
        const std::string key = rows.Text(0);
        if (keys && !keys->contains(key)) continue;
        // A damaged value comes back as a text, which its reader refuses, so that it doesn't cost the other keys.
        const std::string text = rows.Text(1);
        items[key] = {key, JsonValue::TryParse(text).value_or(text), rows.Text(2), rows.Time(3), rows.Time(4)};
    }
    return items;
}

std::vector<CloudItemKey> SaveTable::Keys() {
    std::vector<CloudItemKey> keys;
    Rows rows = database_.Query("SELECT key, write_lock, modified FROM saves WHERE player = ? ORDER BY key", player_);
    while (rows.Next())
        keys.push_back({rows.Text(0), rows.Text(1), rows.Time(2)});
    return keys;
}

void SaveTable::Delete(const std::string& key) {
    database_.Run("DELETE FROM saves WHERE player = ? AND key = ?", player_, key);
}

} // namespace StandIns
