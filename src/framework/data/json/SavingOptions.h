#pragma once
// Authored ways to tune the save serializer. The two components act once, when they are created, on the whole process.

#include "engine/Engine.h"
#include "engine/serialization/JsonSerializer.h"

namespace Qorv {

class SavingOptions : public Component {
public:
    static void Describe(TypeBuilder<SavingOptions>& type);

    bool WarnAboutMissingMember = false;
    bool IgnoreMissingTypeInBinder = true;

protected:
    void OnCreate() override;
};

// Lets saves name a class by further names.
class JsonNetTypeBinderFixer : public Component {
public:
    struct AliasName {
        static void Describe(TypeBuilder<AliasName>& type);

        std::string Alias;
        std::string ExistingName;
    };

    static void Describe(TypeBuilder<JsonNetTypeBinderFixer>& type);

    std::vector<AliasName> NameToTypeBinds;

protected:
    void OnCreate() override;
};

// Each setting that is given replaces its counterpart.
struct JsonSerializerSettingsOverride {
    static void Describe(TypeBuilder<JsonSerializerSettingsOverride>& type);

    JsonSerializerSettings OverrideSettings(JsonSerializerSettings settings) const;

    std::optional<ReferenceLoopHandling> ReferenceLoopHandlingOverride;
    std::optional<MissingMemberHandling> MissingMemberHandlingOverride;
    std::optional<NullValueHandling> NullValueHandlingOverride;
    std::optional<DefaultValueHandling> DefaultValueHandlingOverride;
    std::optional<ObjectCreationHandling> ObjectCreationHandlingOverride;
    std::optional<TypeNameHandling> TypeNameHandlingOverride;
    std::optional<MetadataPropertyHandling> MetadataPropertyHandlingOverride;
};

} // namespace Qorv
