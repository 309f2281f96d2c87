/*
 * Turns the save object into JSON and back, with the storage's own serializer if it has one and
 * the global one otherwise. Texts come in through ReadInto, called by Populate and by the trial
 * run in ExternalLoadData, and go out through GetSerializedData. Both put the custom dictionary in
 * scope for the length of the call.
 */
#include "framework/persistence/storage/JsonNetDataStorage.h"

#include "framework/data/json/OstrelConverter.h"
#include "framework/data/json/SaveSerializer.h"
#include "framework/utils/logging/Debug.h"

namespace Qorv {

void AJsonNetDataStorage::Open(const StorageOptions& options) {
    // Both members are set before the base class opens, because Serializer() and ReadInto depend
    // on them.
    ownSerializer_ = options.jsonSerializer;
    customDictionary_ = options.customDictionary;
    // A storage that comes too early fails here, and not in the middle of the game at its first save.
    Serializer();
    ADataStorage::Open(options);
}

JsonSerializer& AJsonNetDataStorage::Serializer() const {
    return ownSerializer_ ? *ownSerializer_ : SaveSerializer::GlobalJsonSerializer();
}

void AJsonNetDataStorage::OnSaveObjectCreated(ASaveObject& saveObject) {
    ADataStorage::OnSaveObjectCreated(saveObject);
    saveObject.AsyncSaveEvent().Add(Bind<&ADataStorage::SaveAsync>(this).Weak());
}

void AJsonNetDataStorage::OnSaveObjectDisposed(ASaveObject& saveObject) {
    ADataStorage::OnSaveObjectDisposed(saveObject);
    // Undoes the Add in OnSaveObjectCreated, so an object that has been replaced can't start a
    // save of this storage.
    saveObject.AsyncSaveEvent().Remove(Bind<&ADataStorage::SaveAsync>(this));
}

bool AJsonNetDataStorage::ReadInto(ASaveObject& saveObject, const std::string& text) const {
    JsonSerializer& serializer = Serializer();
    const OstrelDictionaryScope scope(customDictionary_);
    try {
        const std::exception_ptr missingMember =
            SaveSerializer::ReadCheckingMembers(serializer, [&] { serializer.PopulateObject(text, saveObject); });
        // A missing member is returned and not thrown. It costs only a warning, but the result is
        // still false.
        if (missingMember) Debug::LogWarning(LogInfo() + MessageOf(missingMember));
        return !missingMember;
    } catch (...) {
        // Values read before the exception stay in the object, so a caller with a good state to
        // protect must read into another object first.
        Debug::LogError(LogInfo() + "Failed to deserialize following JSON string when loading '" + SaveID() +
                        "' (exception below): " + text);
        Debug::LogException(std::current_exception());
        return false;
    }
}

std::string AJsonNetDataStorage::GetSerializedData(JsonSerializer& serializer, JsonFormatting formatting) {
    const OstrelDictionaryScope scope(customDictionary_);
    return serializer.SerializeObject(&*BaseSaveObject(), nullptr, formatting);
}

std::string AJsonNetDataStorage::ExternalSaveData(Encryption encryption, JsonFormatting formatting) {
    const std::string text = GetSerializedData(Serializer(), formatting);
    return encryption == Encryption::Disabled ? text : File().Encrypt(text);
}

bool AJsonNetDataStorage::ExternalLoadData(const std::string& data, LoadInto target, Encryption encryption) {
    // Ends background work before the save object changes under it.
    FinishAsyncWork();
    const std::optional<std::string> text = encryption == Encryption::Disabled ? data : File().Decrypt(data);
    if (!text) {
        Debug::LogError(LogInfo() + "Unable to Decrypt file");
        return false;
    }
    // A rehearsal on a blank object, so that a broken download doesn't take the place of a good state.
    const Ref<ASaveObject> blank = CreateSaveObject();
    blank->WriteDefaults();
    // A missing member also makes the trial run false, and then ParseData isn't reached and the
    // current state stays.
    return ReadInto(*blank, *text) && ParseData(*text, target);
}

} // namespace Qorv
