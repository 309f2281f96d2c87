/*
 * Registers the parameter types with reflection, so that they can be read from data and saved. The
 * concrete types describe only their value and take the key from the base.
 */
#include "framework/ui/localization/LocalizedStringParam.h"

#include "engine/reflection/Describe.h"

namespace Qorv {

REGISTER_TYPE(ABaseLocalizedStringParam);
void ABaseLocalizedStringParam::Describe(TypeBuilder<ABaseLocalizedStringParam>& type) {
    type.Implements<ILocalizedStringParam>();
    // The short name is used in saved data, so it has to stay as it is for data saved earlier.
    type.Field("Key", &ABaseLocalizedStringParam::Key_).Saved("k");
}

REGISTER_TYPE(StringLocalizedStringParam);
void StringLocalizedStringParam::Describe(TypeBuilder<StringLocalizedStringParam>& type) {
    type.Base<ABaseLocalizedStringParam>();
    type.Field("Value", &StringLocalizedStringParam::Value_).Saved("v");
}

REGISTER_TYPE(TermLocalizedStringParam);
void TermLocalizedStringParam::Describe(TypeBuilder<TermLocalizedStringParam>& type) {
    type.Base<ABaseLocalizedStringParam>();
    type.Field("LocalizedString", &TermLocalizedStringParam::LocalizedString_).Saved("ls");
}

} // namespace Qorv
