/*
 * Turns the short form of value presets into the long one. Start-up registrations fill one table
 * through Add, and Expand looks every key up there, builds the preset with LongForm and lets Aim
 * choose the object or component it acts on. A key has to be added before an asset that uses it is
 * expanded.
 */
#include "framework/ui/state/ValuePreset.h"

#include "engine/base/Strings.h"

#include <map>

namespace Qorv::ValuePresetKeys {
namespace {

// Built on the first call, so Add works whichever source file registers first. The keys are views,
// so their text has to outlive the table, as string literals do.
std::map<std::string_view, Meaning>& Meanings() {
    static std::map<std::string_view, Meaning> meanings;
    return meanings;
}

const Meaning& MeaningOf(const std::string& key) {
    if (const auto found = Meanings().find(key); found != Meanings().end()) return found->second;
    std::vector<std::string_view> keys;
    for (const auto& entry : Meanings())
        keys.push_back(entry.first);
    throw InvalidDataException(Format("No state can set \"{0}\"; there are {1}.", key, Strings::Join(", ", keys)));
}

// A component that the author has named holds for the values that fit it; the others find their own.
std::string Aim(const std::string& target, const std::type_info& targetClass) {
    // "#Icon:Image" splits into "#Icon" and "Image". With "scale", which is for Transform, an
    // Image that is no Transform gives way and the result is "#Icon:Transform".
    const std::vector<std::string> parts = Strings::Split(target, ":");
    const Type* named = parts.size() > 1 ? Type::Find(parts[1]) : nullptr;
    // A class name that Type::Find doesn't know is passed on unchanged.
    if (parts.size() > 1 && (!named || named->IsA(targetClass))) return target;
    // Component fits too many classes to choose one, so "enabled" on a bare "#Icon" throws.
    if (targetClass == typeid(Component))
        throw InvalidDataException(Format("Say which component is meant, as in \"{0}:Image\".", target));
    return targetClass == typeid(SceneObject) ? parts[0] : parts[0] + ":" + TypeName(targetClass);
}

JsonValue LongForm(const Meaning& meaning, const JsonValue& value) {
    JsonValue preset = JsonValue::Object({{"$type", TypeName(*meaning.presetClass)}});
    // Without a value field the value is dropped, and the key alone decides what the preset does.
    if (!meaning.valueField.empty()) preset.Set(meaning.valueField, value);
    if (!meaning.switchedOn.empty()) preset.Set(meaning.switchedOn, true);
    return preset;
}

} // namespace

bool Add(std::string_view key, const Meaning& meaning) {
    // The first meaning of a key stays; adding the key again changes nothing and gives false.
    return Meanings().emplace(key, meaning).second;
}

std::vector<JsonValue> Expand(const std::string& target, const JsonValue& values, const std::string& listField) {
    std::vector<JsonValue> objectPresets;
    for (const JsonMember& member : values.Members()) {
        const Meaning& meaning = MeaningOf(member.name);
        const JsonValue presets = JsonValue::Array({LongForm(meaning, member.value)});
        objectPresets.push_back(
            JsonValue::Object({{"Target", Aim(target, *meaning.targetClass)}, {listField, presets}}));
    }
    return objectPresets;
}

} // namespace Qorv::ValuePresetKeys
