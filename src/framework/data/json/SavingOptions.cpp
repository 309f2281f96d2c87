/*
 * Carries authored settings over to the serializer. One component copies its flags into the
 * serializer's static switches, another binds additional type names in its shared binder, and both
 * do so in OnCreate, so they must exist before the saves they concern are read. The settings
 * override works differently: it changes nothing shared, but returns adjusted settings to its
 * caller.
 */
#include "framework/data/json/SavingOptions.h"

#include "framework/data/json/JsonTypeNameSerializationBinder.h"
#include "framework/data/json/SaveSerializer.h"

namespace Qorv {

REGISTER_TYPE(SavingOptions);
REGISTER_TYPE(JsonNetTypeBinderFixer);

void SavingOptions::Describe(TypeBuilder<SavingOptions>& type) {
    type.Base<Component>();
    type.Field("WarnAboutMissingMember", &SavingOptions::WarnAboutMissingMember);
    type.Field("IgnoreMissingTypeInBinder", &SavingOptions::IgnoreMissingTypeInBinder);
}

// Writes both switches even where the author left the default, so the component created last
// decides both.
void SavingOptions::OnCreate() {
    SaveSerializer::WarnAboutMissingMember = WarnAboutMissingMember;
    SaveSerializer::IgnoreMissingTypeInBinder = IgnoreMissingTypeInBinder;
}

void JsonNetTypeBinderFixer::AliasName::Describe(TypeBuilder<AliasName>& type) {
    type.Field("Alias", &AliasName::Alias);
    type.Field("ExistingName", &AliasName::ExistingName);
}

void JsonNetTypeBinderFixer::Describe(TypeBuilder<JsonNetTypeBinderFixer>& type) {
    type.Base<Component>();
    type.Field("NameToTypeBinds", &JsonNetTypeBinderFixer::NameToTypeBinds);
}

void JsonNetTypeBinderFixer::OnCreate() {
    for (const AliasName& bind : NameToTypeBinds) {
        JsonTypeNameSerializationBinder& binder = SaveSerializer::SerializationBinder();
        // The existing name is resolved here, once, and the alias is bound to the resulting type.
        // With "day" bound to "daily", an item stored as "day" is read as that class and written
        // back as "daily".
        binder.BindNameToTypeOnly(bind.Alias, binder.BindToType(bind.ExistingName));
    }
}

void JsonSerializerSettingsOverride::Describe(TypeBuilder<JsonSerializerSettingsOverride>& type) {
    using Self = JsonSerializerSettingsOverride;
    type.Field("ReferenceLoopHandling", &Self::ReferenceLoopHandlingOverride);
    type.Field("MissingMemberHandling", &Self::MissingMemberHandlingOverride);
    type.Field("NullValueHandling", &Self::NullValueHandlingOverride);
    type.Field("DefaultValueHandling", &Self::DefaultValueHandlingOverride);
    type.Field("ObjectCreationHandling", &Self::ObjectCreationHandlingOverride);
    type.Field("TypeNameHandling", &Self::TypeNameHandlingOverride);
    type.Field("MetadataPropertyHandling", &Self::MetadataPropertyHandlingOverride);
}

JsonSerializerSettings JsonSerializerSettingsOverride::OverrideSettings(JsonSerializerSettings settings) const {
    // A setting that isn't given falls back to its present value. If only NullValueHandling is
    // given, the other six stay as they came in. The caller's own settings stay as they are, since
    // the parameter is a copy.
    const auto apply = [](auto& setting, const auto& given) { setting = given.value_or(setting); };
    apply(settings.referenceLoopHandling, ReferenceLoopHandlingOverride);
    apply(settings.missingMemberHandling, MissingMemberHandlingOverride);
    apply(settings.nullValueHandling, NullValueHandlingOverride);
    apply(settings.defaultValueHandling, DefaultValueHandlingOverride);
    apply(settings.objectCreationHandling, ObjectCreationHandlingOverride);
    apply(settings.typeNameHandling, TypeNameHandlingOverride);
    apply(settings.metadataPropertyHandling, MetadataPropertyHandlingOverride);
    return settings;
}

} // namespace Qorv
