#pragma once
// The one serializer that all save storages and persistent variables share, and the settings that it is made from.
// It writes definitions as save IDs and classes under their short names, and passes over a list item whose class is
// gone. It needs the translators, so it cannot be had before GlobalData is loaded; a reboot drops it.
// Most code calls it through JsonNetDataStorageUtils.

#include "engine/Engine.h"
#include "engine/serialization/JsonSerializer.h"

namespace Qorv {

class JsonTypeNameSerializationBinder;
class OstrelConverter;

enum class ConverterPlace { Front, Back };

namespace SaveSerializer {

// Whether a list item of an unknown class is passed over, or ends the read.
inline bool IgnoreMissingTypeInBinder = true;
// Whether a member that the class lacks is reported and ends the read.
inline bool WarnAboutMissingMember = false;

JsonSerializer& GlobalJsonSerializer();
JsonTypeNameSerializationBinder& SerializationBinder();
// Outlives reboots.
const std::shared_ptr<OstrelConverter>& GlobalOstrelConverter();

// Another one, for plain values: it has no type names and no converters, replaces lists, and needs no GlobalData.
JsonSerializer PlainSerializer();

JsonSerializerSettings BaseDefaultSettings();
JsonSerializerSettings CreateJsonSerializerSettings();

void AddConverterIfNotAvailable(std::shared_ptr<JsonConverter> converter, ConverterPlace place);
void RemoveConverter(const std::shared_ptr<JsonConverter>& converter);

// Runs a read under WarnAboutMissingMember. Returns the error about a missing member if one ended it; others are
// thrown.
std::exception_ptr ReadCheckingMembers(JsonSerializer& serializer, FunctionRef<void()> read);

} // namespace SaveSerializer

// A switch that makes the next question to any DefinitionsConverter get a no, so that one definition is written in
// full.
namespace DefinitionsConverterUtility {

bool IsDisabled();
void IsDisabled(bool isDisabled);
void DisableOnce();

} // namespace DefinitionsConverterUtility
} // namespace Qorv
