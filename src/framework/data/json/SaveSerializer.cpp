/*
 * Builds the shared serializer on first use and again once its GlobalData registry is gone.
 * Settings grow in steps: the base values, then the binder, error handler and converters of the
 * providers, and last the dictionary converter. Reads and writes share these settings, and
 * ReadCheckingMembers changes them for the length of one read.
 */
#include "framework/data/json/SaveSerializer.h"

#include "framework/data/definitions/GlobalData.h"
#include "framework/data/json/IConverterProvider.h"
#include "framework/data/json/JsonTypeNameSerializationBinder.h"
#include "framework/data/json/OstrelConverter.h"
#include "framework/utils/logging/Debug.h"

namespace Qorv {
namespace {

struct Shared {
    JsonSerializer serializer;
    // The converters are only good for as long as the registry that offered them.
    WeakRef<GlobalData> registry;
};

Shared shared;
CLEAR_ON_REBOOT(0, shared);

bool areDefinitionConvertersDisabled = false;

// The class of a stored exception shows only when it is thrown again, so it is thrown and caught
// right here.
bool IsBinderError(const std::exception_ptr& error) {
    try {
        std::rethrow_exception(error);
    } catch (const JsonSerializationBinderException&) {
        return true;
    } catch (...) {
        return false;
    }
}

// Acts only on list items with a binder error, which may sit inside other exceptions. The error is
// logged either way, but marked as handled only when such items are to be ignored.
void HandleUnknownListItem(JsonReadError& failure) {
    if (!failure.isListItem) return;
    if (std::ranges::none_of(ExceptionExtensions::InnerExceptionsAndSelf(failure.error), IsBinderError)) return;
    const bool ignores = SaveSerializer::IgnoreMissingTypeInBinder;
    Debug::LogErrorFormat("{0}Unable to bind type{1}. Path: {2} Msg: {3}", Log::I("AJsonNetDataStorage"),
                          ignores ? " - IGNORING" : "", failure.path, MessageOf(failure.error));
    if (ignores) failure.isHandled = true;
}

// Compares kinds, not instances, and the converter that is already there stays. Each one put in
// front goes before the earlier ones: adding A and then B gives B, A.
void AddUnlessPresent(JsonSerializerSettings& settings, std::shared_ptr<JsonConverter> converter,
                      ConverterPlace place) {
    auto& converters = settings.converters;
    if (std::ranges::any_of(converters, [&](const auto& present) { return present->IsSameKindAs(*converter); })) return;
    converters.insert(place == ConverterPlace::Front ? converters.begin() : converters.end(), std::move(converter));
}

} // namespace

// The weak reference is empty before the first call and after the registry has gone, and both lead
// to a rebuild. A rebuild starts from fresh settings, so converters added through
// AddConverterIfNotAvailable must be added again.
JsonSerializer& SaveSerializer::GlobalJsonSerializer() {
    if (!shared.registry) {
        JsonSerializerSettings settings = CreateJsonSerializerSettings();
        settings.converters.push_back(GlobalOstrelConverter());
        shared = {JsonSerializer(std::move(settings)), GlobalData::Instance()};
    }
    return shared.serializer;
}

// The cast holds because CreateJsonSerializerSettings installs this class of binder; another class
// would make it throw.
JsonTypeNameSerializationBinder& SaveSerializer::SerializationBinder() {
    return dynamic_cast<JsonTypeNameSerializationBinder&>(*GlobalJsonSerializer().Settings().binder);
}

// Kept apart from `shared`, so that a rebuilt serializer gets the same converter and an open
// OstrelDictionaryScope keeps its effect.
const std::shared_ptr<OstrelConverter>& SaveSerializer::GlobalOstrelConverter() {
    static const auto converter = std::make_shared<OstrelConverter>();
    return converter;
}

JsonSerializer SaveSerializer::PlainSerializer() {
    return JsonSerializer(
        {.typeNameHandling = TypeNameHandling::None, .objectCreationHandling = ObjectCreationHandling::Replace});
}

JsonSerializerSettings SaveSerializer::BaseDefaultSettings() {
    return {.typeNameHandling = TypeNameHandling::Auto, .missingMemberHandling = MissingMemberHandling::Ignore};
}

// Each call makes a new binder and a new converter list, so changes to them don't reach the shared
// serializer.
JsonSerializerSettings SaveSerializer::CreateJsonSerializerSettings() {
    if (!GlobalData::IsRuntimeLoaded())
        throw InvalidOperationException("Global data not loaded!, Could not initialize Translator Converters! Consider "
                                        "using GlobalData.WhenGlobalDataLoadedPromise.");
    JsonSerializerSettings settings = BaseDefaultSettings();
    settings.binder = std::make_shared<JsonTypeNameSerializationBinder>();
    settings.errorHandlers.push_back(&HandleUnknownListItem);
    for (const Ref<IConverterProvider>& provider : GlobalData::GetAll<IConverterProvider>())
        AddUnlessPresent(settings, provider->GetConverter(), ConverterPlace::Front);
    return settings;
}

void SaveSerializer::AddConverterIfNotAvailable(std::shared_ptr<JsonConverter> converter, ConverterPlace place) {
    AddUnlessPresent(GlobalJsonSerializer().Settings(), std::move(converter), place);
}

// Removes this very instance only, unlike adding, which compares kinds. If another of its kind
// kept it out, nothing is removed.
void SaveSerializer::RemoveConverter(const std::shared_ptr<JsonConverter>& converter) {
    std::erase(shared.serializer.Settings().converters, converter);
}

std::exception_ptr SaveSerializer::ReadCheckingMembers(JsonSerializer& serializer, FunctionRef<void()> read) {
    MissingMemberHandling& handling = serializer.Settings().missingMemberHandling;
    // `usual` is a copy taken before the change, while `handling` refers to the live setting. It
    // is put back on every way out, exceptions included.
    const Finally restore([&, usual = handling] { handling = usual; });
    if (WarnAboutMissingMember) handling = MissingMemberHandling::Error;
    try {
        read();
    } catch (const JsonSerializationException& error) {
        // The missing member is known only by the start of its message, so this text must match
        // the serializer's wording.
        if (!WarnAboutMissingMember || !error.Message().starts_with("Could not find member")) throw;
        // Must be called inside the handler, where there is a current exception; the pointer then
        // keeps it alive for the caller.
        return std::current_exception();
    }
    return nullptr;
}

bool DefinitionsConverterUtility::IsDisabled() {
    return areDefinitionConvertersDisabled;
}

void DefinitionsConverterUtility::IsDisabled(bool isDisabled) {
    areDefinitionConvertersDisabled = isDisabled;
}

// Only sets the switch. SerializeAsset clears it again itself when its write is over.
void DefinitionsConverterUtility::DisableOnce() {
    IsDisabled(true);
}

} // namespace Qorv
