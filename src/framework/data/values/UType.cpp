/*
 * Turns class names into registered types and back. The text is kept beside the type found, and it
 * is the text that is written out, so a name that finds no class is not lost.
 */
#include "framework/data/values/UType.h"

#include "engine/json/JsonValue.h"
#include "engine/reflection/Describe.h"
#include "framework/utils/extensions/StringExtensions.h"
#include "framework/utils/logging/Debug.h"

namespace Qorv {

void UType::Describe(TypeBuilder<UType>& type) {
    type.Converted([](const JsonValue& json) { return json.IsNull() ? UType() : FromClassRef(json.AsString()); },
                   &UType::ClassRef);
}

UType::UType(const Type* type) : ClassRef_(type ? type->FullName() : ""), type_(type) {}

UType UType::FromClassRef(std::string classRef) {
    UType reference;
    // An empty name means no reference and gives no warning.
    if (classRef.empty()) return reference;
    reference.type_ = Type::Find(classRef);
    if (!reference.type_)
        Debug::LogWarningFormat("'{0}' was referenced but class type was not found.",
                                StringExtensions::Nicify(classRef));
    // Moved last, because the lookup and the warning still read the text.
    reference.ClassRef_ = std::move(classRef);
    return reference;
}

std::string UType::ToString() const {
    if (!type_) return "(None)";
    const std::string fullName = type_->FullName();
    // Cuts at the last comma: "Qorv.GlobalData, Qorv" becomes "Qorv.GlobalData".
    return fullName.substr(0, fullName.rfind(','));
}

} // namespace Qorv
