/*
 * Finds the class of a registered asset, loads the asset and hands it out. Start-up goes through
 * Load and AwaitAsset, an early look-up through RuntimeInstance and FinishLoad; both store into
 * asset_ and end in the state Done, after which look-ups simply return what is stored.
 */
#include "framework/data/definitions/GlobalDataRecord.h"

#include "engine/json/JsonValue.h"
#include "engine/reflection/Describe.h"
#include "framework/utils/extensions/AssetReferenceExtensions.h"
#include "framework/utils/logging/Debug.h"

namespace Qorv {
namespace {

// Ends in a space, so the "{0} {1}" in FinishLoad gives two, which GlobalDataTest expects.
constexpr std::string_view LogHeader = "[GlobalData] ";

// A file without a class of its own has that of the file that it builds on.
std::string ClassNameOf(std::string id) {
    // Keeps files that build on each other in a circle from looping forever. A file with only a
    // "$base" costs one step: the next step reads that base and returns its "$type". The exception
    // names the file where the search ended, not where it began.
    constexpr int LongestChain = 16;
    for (int step = 0; step < LongestChain; ++step) {
        const JsonValue& document = Assets::Document(id);
        if (const JsonValue* name = document.Find("$type")) return name->AsString();
        if (!document.Find("$base")) break;
        id = document["$base"].AsString();
    }
    throw InvalidDataException(Format("\"{0}\" is no data asset.", id));
}

GlobalDataRecord Read(const JsonValue& json) {
    return {UType::FromClassRef(ClassNameOf(json.AsString())), AssetReference(json.AsString())};
}

} // namespace

// Only the ID is written, since Read derives the class from it again.
void GlobalDataRecord::Describe(TypeBuilder<GlobalDataRecord>& type) {
    type.Converted(&Read, [](const GlobalDataRecord& record) { return record.AssetReference_.ID(); });
}

GlobalDataRecord::GlobalDataRecord(UType type, Engine::AssetReference asset)
    : Type_(std::move(type)), AssetReference_(std::move(asset)) {}

// The lineage starts with the class itself, which InitializeDictionary enters separately, so it is
// skipped here.
std::vector<const Type*> GlobalDataRecord::BaseTypes() const {
    if (!Type()) return {};
    return {Type()->Lineage().begin() + 1, Type()->Lineage().end()};
}

Task<> GlobalDataRecord::Load() {
    if (!IsAssigned() || !Type() || state_ == LoadState::Done) return {};
    if (!AssetReference_.IsValid()) {
        LogLoadFailure("runtime key not valid.");
        return {};
    }
    // Load is no coroutine, so the state changes during the call itself, and a look-up right after
    // it already gets the "finished" wording of the warning.
    state_ = LoadState::Running;
    return AwaitAsset(this);
}

// A FinishLoad in the meantime doesn't stop this: asset_ is assigned again and the callback still
// made.
Task<> GlobalDataRecord::AwaitAsset(GlobalDataRecord* record) {
    record->asset_ = co_await record->AssetReference_.LoadAsync<DataAsset>();
    record->state_ = LoadState::Done;
    if (!record->asset_)
        record->LogLoadFailure("load operation failed. An exception should be logged above this message.");
    // Done must be set before this, or RuntimeInstance would warn and load again. An override gets
    // the callback in place of the asset.
    if (const auto callback = record->RuntimeInstance().As<IGlobalDataRegisteredCallback>())
        callback->OnRegisteredInGlobalData();
}

Ref<DataAsset> GlobalDataRecord::RuntimeInstance() {
    if (runtimeOverride_) return runtimeOverride_;
    // Leaves state_ and asset_ untouched and gives no warning.
    if (IsAssigned() && Assets::IsChecking()) return AssetReference_.Load<DataAsset>();
    if (IsAssigned() && state_ != LoadState::Done) FinishLoad();
    return asset_;
}

void GlobalDataRecord::FinishLoad() {
    Debug::LogWarningFormat(state_ == LoadState::NotStarted
                                ? "{0} {1} accessed before its loading started. Will load synchronously."
                                : "{0} {1} accessed before its loading finished. Will finish loading synchronously.",
                            LogHeader, ShortTypeName());
    asset_ = AssetReference_.Load<DataAsset>();
    // Set even when the load gave null, so a failed asset isn't tried again on each look-up.
    state_ = LoadState::Done;
}

void GlobalDataRecord::LogLoadFailure(std::string_view reason) const {
    Debug::LogErrorFormat("{0}Failed to load asset for type '{1}' - {2}", LogHeader,
                          BackingTypeName().empty() ? "Missing Entry" : BackingTypeName(), reason);
}

// Names the record's own asset, even while an override stands in for it.
std::string GlobalDataRecord::GetAssetName() const {
    return asset_ ? asset_->Name() : AssetReferenceExtensions::GetAssetNameIfAvailable(AssetReference_);
}

std::string GlobalDataRecord::ToString() const {
    return ShortTypeName() + " - " + GetAssetName();
}

std::string GlobalDataRecord::ShortTypeName() const {
    return Type() ? Type()->Name() : BackingTypeName();
}

} // namespace Qorv
