/*
 * Reaches into save files directly, so that tests can prepare them or check what was written. A
 * container file is JSON whose member "D" maps save IDs to texts; the entry functions go through
 * ReadSave and WriteSave with the containers' password. FullDisk makes writes fail by lowering the
 * process's limit on file size.
 */
#include "testing/TestSaves.h"

#include "engine/json/JsonValue.h"
#include "framework/persistence/storage/ADataStorage.h"
#include "framework/persistence/storage/DataStorageUtils.h"
#include "framework/persistence/storage/SaveKeys.h"

#include <csignal>
#include <sys/resource.h>

namespace Qorv {
namespace {

// A container without a file counts as one without entries, so the callers need no special case
// for it.
JsonValue ReadEntries(const std::string& container) {
    const std::string text = ReadSave(container, SaveKeys::Instance()->ContainerPassword());
    return text.empty() ? JsonValue::Object() : JsonValue(JsonValue::Parse(text)["D"]);
}

// Changes only the soft limit. Reading both limits first keeps the hard one as it is, which is
// what lets the old value be put back later.
rlim_t ExchangeFileSizeLimit(rlim_t bytes) {
    rlimit limit;
    getrlimit(RLIMIT_FSIZE, &limit);
    const rlim_t previous = std::exchange(limit.rlim_cur, bytes);
    setrlimit(RLIMIT_FSIZE, &limit);
    return previous;
}

} // namespace

std::string ReadSave(const std::string& saveID, const std::string& password) {
    std::string text;
    if (ADataStorage::Exists(saveID))
        DataStorageUtils::ReadData(ADataStorage::GetFilePath(saveID), password, text, DecryptionErrors::Throw);
    return text;
}

void WriteSave(const std::string& saveID, const std::string& text, const std::string& password) {
    DataStorageUtils::SaveData(ADataStorage::GetFilePath(saveID), DataStorageUtils::PathKind::Absolute, text, password);
}

// An entry that holds an empty text is still an entry, and differs from nullopt.
std::optional<std::string> ReadEntry(const std::string& saveID, const std::string& container) {
    const JsonValue entries = ReadEntries(container);
    const JsonValue* entry = entries.Find(saveID);
    return entry ? std::optional(entry->AsString()) : std::nullopt;
}

// Reads the whole container, sets one entry and writes everything back, so the other entries
// survive. Members beside "D" do not.
void WriteEntry(const std::string& saveID, const std::string& text, const std::string& container) {
    JsonValue entries = ReadEntries(container);
    entries.Set(saveID, text);
    WriteSave(container, JsonValue::Object({{"D", entries}}).ToString(), SaveKeys::Instance()->ContainerPassword());
}

// For "wins" this defines the asset "test/wins" with the save ID "wins", then loads it like any
// other asset.
Ref<DataAsset> CreatePersistent(const Type& type, const std::string& saveID) {
    const std::string id = "test/" + saveID;
    const JsonValue asset = JsonValue::Object(
        {{"$type", type.QualifiedName()}, {"SaveID", saveID}, {"DataContainerDefinition", "saves/game"}});
    Assets::Define(id, asset.ToString());
    return Assets::Load<DataAsset>(id);
}

// By default, a write past the limit raises SIGXFSZ, which ends the process. With the signal
// ignored, the write fails with an error that the code under test can handle. The limit holds for
// every file of the process, and the signal stays ignored after the destructor.
FullDisk::FullDisk(std::uint64_t freeBytes) : usualLimit_(ExchangeFileSizeLimit(freeBytes)) {
    std::signal(SIGXFSZ, SIG_IGN);
}

FullDisk::~FullDisk() {
    ExchangeFileSizeLimit(usualLimit_);
}

} // namespace Qorv
