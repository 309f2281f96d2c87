/*
 * Plays the remote service from a local file in two steps: a fetch holds the file's values in
 * memory, and an activation moves them to the preferences, where the active values are read from.
 * Activation also notes the time by which a later fetch decides whether it can be skipped.
 */
#include "framework/persistence/remote/RemoteConfig.h"

#include "engine/base/Clock.h"
#include "engine/device/Files.h"
#include "engine/device/Folders.h"
#include "engine/device/Preferences.h"

namespace Qorv {
namespace {

constexpr std::string_view ValuesKey = "RemoteConfig.Values";
constexpr std::string_view FetchTimeKey = "RemoteConfig.FetchTime";

bool IsCacheYoungerThan(const JsonValue& seconds) {
    DateTime fetchTime;
    if (seconds.IsNull() || !TryParse(Preferences::GetString(FetchTimeKey), fetchTime)) return false;
    const double age = (Clock::UtcNow() - fetchTime).TotalSeconds();
    // With 60 seconds, an age of 45 is young and 60 is not; with 0, none is. A negative age, as
    // after the clock was set back, doesn't count either.
    return age >= 0 && age < seconds.AsDouble();
}

} // namespace

std::filesystem::path FileRemoteConfig::FilePath() {
    return Folders::Data() / "remote-config.json";
}

Task<> FileRemoteConfig::Fetch(CacheAge cacheAge) {
    try {
        const JsonValue file = exists(FilePath()) ? JsonValue::Parse(Files::ReadText(FilePath())) : JsonValue::Object();
        // Skipping leaves fetched_ untouched, so with nothing pending Activate then returns false.
        if (cacheAge == CacheAge::Default && IsCacheYoungerThan(file["CacheSeconds"])) co_return;
        if (file["FetchFails"] == JsonValue(true)) throw IOException("\"FetchFails\" is switched on.");
        // A missing file was read as an empty object, so activating it replaces the kept values
        // with none.
        fetched_ = file["Values"].IsNull() ? JsonValue::Object() : file["Values"];
    } catch (const Exception&) {
        throw IOException("Cannot fetch from " + FilePath().string() + ".", std::current_exception());
    }
}

Task<bool> FileRemoteConfig::Activate() {
    if (!fetched_) co_return false;
    // Values that make no bundle throw here, before they are kept.
    RemoteDataBundle::FromJson(*fetched_);
    Preferences::SetString(ValuesKey, fetched_->ToString());
    Preferences::SetString(FetchTimeKey, Clock::UtcNow().ToString("o"));
    fetched_.reset();
    co_return true;
}

RemoteDataBundle::Entries FileRemoteConfig::ActiveValues() const {
    return RemoteDataBundle::FromJson(JsonValue::Parse(Preferences::GetString(ValuesKey, "{}"))).DataEntries;
}

} // namespace Qorv
