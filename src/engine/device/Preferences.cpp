/*
 * Keeps the preferences in one JSON object that is read at the first access and written back by
 * Save. Getters and setters reach it through Values, which loads it when needed; a change raises a
 * flag, without which Save does nothing. Encrypted strings take the same way as Base64 text,
 * sealed with a key from a file of its own. There is no lock, so only one thread at a time may use
 * this.
 */
#include "engine/device/Preferences.h"

#include "engine/base/Logger.h"
#include "engine/base/Numbers.h"
#include "engine/device/Crypto.h"
#include "engine/device/Encoding.h"
#include "engine/device/Files.h"
#include "engine/device/Folders.h"
#include "engine/json/JsonValue.h"

#include <utility>

namespace Engine::Preferences {
namespace {

constexpr const char* ValuesFileName = "preferences.json";
constexpr const char* KeyFileName = "preferences.key";

JsonValue loaded; // Null until the file has been read.
bool hasUnsavedChanges = false;

JsonValue ReadValues() {
    const std::filesystem::path file = Folders::Data() / ValuesFileName;
    // Must come before the read, as it may put a newer file in place that a killed process left as
    // a draft.
    Files::CleanUp(file);
    try {
        auto [values, error] = JsonValue::ParseUpToBreak(Files::ReadText(file));
        if (!error.empty()) Logger::Warning("The preferences in '" + file.string() + "' are damaged: " + error);
        // Reached after damage too, so what was parsed up to the break is kept.
        if (values.IsObject()) return values;
    } catch (const FileNotFoundException&) {
        // The first run.
    } catch (const IOException& error) {
        Logger::Error(error.Message());
    }
    return JsonValue::Object();
}

JsonValue& Values() {
    if (loaded.IsNull()) loaded = ReadValues();
    return loaded;
}

void Set(std::string_view key, JsonValue value) {
    // The kind is compared too, because the getters go by it: an integer 2 over a float 2 must be
    // stored, or GetInt would go on returning its fallback.
    if (Values()[key].Kind() == value.Kind() && Values()[key] == value) return;
    Values().Set(key, std::move(value));
    hasUnsavedChanges = true;
}

std::string SealKey() {
    const std::filesystem::path file = Folders::Data() / KeyFileName;
    std::string key = std::filesystem::exists(file) ? Files::ReadBytes(file) : "";
    // A key that is missing or has the wrong size is replaced. What was sealed with the old one
    // can then no longer be read, and GetEncryptedString returns its fallback.
    if (key.size() == Crypto::SealKeySize) return key;

    key = Crypto::RandomBytes(Crypto::SealKeySize);
    Files::Write(file, key, Files::Access::OwnerOnly);
    return key;
}

} // namespace

bool HasKey(std::string_view key) {
    return Values().Find(key);
}

void DeleteKey(std::string_view key) {
    if (Values().Remove(key)) hasUnsavedChanges = true;
}

void DeleteAll() {
    loaded = JsonValue::Object();
    hasUnsavedChanges = true;
}

int GetInt(std::string_view key, int fallback) {
    const JsonValue& value = Values()[key];
    return value.IsInteger() ? Numbers::TruncateToInt(value.AsDouble()) : fallback;
}

void SetInt(std::string_view key, int value) {
    Set(key, value);
}

float GetFloat(std::string_view key, float fallback) {
    const JsonValue& value = Values()[key];
    return value.Kind() == JsonKind::Float ? value.AsFloat() : fallback;
}

void SetFloat(std::string_view key, float value) {
    Set(key, value);
}

std::string GetString(std::string_view key, std::string_view fallback) {
    const JsonValue& value = Values()[key];
    return value.IsString() ? value.AsString() : std::string(fallback);
}

void SetString(std::string_view key, std::string_view value) {
    Set(key, value);
}

std::string GetEncryptedString(std::string_view key, std::string_view fallback) {
    if (!Values()[key].IsString()) return std::string(fallback);
    try {
        return Crypto::Unseal(Encoding::FromBase64(GetString(key)), SealKey());
    } catch (const std::exception& error) {
        Logger::Warning("The preference '" + std::string(key) + "' could not be decrypted: " + error.what());
        return std::string(fallback);
    }
}

void SetEncryptedString(std::string_view key, std::string_view value) {
    // Sealing comes before SetString, so if it throws, the old value stays.
    Logger::Guard([&] { SetString(key, Encoding::ToBase64(Crypto::Seal(value, SealKey()))); });
}

void Save() {
    if (!hasUnsavedChanges) return;
    try {
        // The flag is raised only when loaded holds an object, and Unload resets both, so loaded
        // isn't null here.
        Files::Write(Folders::Data() / ValuesFileName, loaded.ToString(JsonFormatting::Indented));
        // Not reached when the write fails, so the next Save tries again.
        hasUnsavedChanges = false;
    } catch (const IOException& error) {
        Logger::Error(error.Message());
    }
}

void Unload() {
    loaded = nullptr;
    hasUnsavedChanges = false;
}

} // namespace Engine::Preferences
