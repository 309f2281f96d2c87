/*
 * Passes the save object through the plain serializer in both directions; Populate reports a
 * failure by exception and never by false.
 */
#include "framework/persistence/storage/JSDataStorage.h"

#include "framework/data/json/SaveSerializer.h"

namespace Qorv {

bool AJSDataStorage::Populate(const std::string& text) {
    SaveSerializer::PlainSerializer().PopulateObject(text, *BaseSaveObject());
    return true;
}

std::string AJSDataStorage::MakeText() {
    return SaveSerializer::PlainSerializer().SerializeObject(BaseSaveObject().Get());
}

} // namespace Qorv
