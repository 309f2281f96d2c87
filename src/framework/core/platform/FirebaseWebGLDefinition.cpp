/*
 * Ties the browser settings and the scripts' answers to the names under which they are read and
 * written, and builds the scripts' links. A connection value has two names, one for assets and one
 * for its saved form, while the answer records have saved names only. The strings are therefore a
 * contract with assets and scripts, and changing one breaks what is already written.
 */
#include "framework/core/platform/FirebaseWebGLDefinition.h"

#include "engine/base/Strings.h"
#include "engine/reflection/Describe.h"

namespace Qorv {

REGISTER_TYPE(FirebaseWebGLDefinition);

void FirebaseConnectionConfig::Describe(TypeBuilder<FirebaseConnectionConfig>& type) {
    using Self = FirebaseConnectionConfig;
    // An asset says "APIKey", the serialized object "apiKey". Likewise, "ProjectId" in an asset
    // comes out as "projectId".
    type.Field("APIKey", &Self::APIKey).Saved("apiKey");
    type.Field("AuthDomain", &Self::AuthDomain).Saved("authDomain");
    type.Field("ProjectId", &Self::ProjectId).Saved("projectId");
    type.Field("StorageBucket", &Self::StorageBucket).Saved("storageBucket");
    type.Field("MessagingSenderId", &Self::MessagingSenderId).Saved("messagingSenderId");
    type.Field("AppId", &Self::AppId).Saved("appId");
    type.Field("MeasurementId", &Self::MeasurementId).Saved("measurementId");
}

void AFirebaseComponentSetup::Describe(TypeBuilder<AFirebaseComponentSetup>& type) {
    type.Field("Enabled", &AFirebaseComponentSetup::Enabled_);
    type.Field("Version", &AFirebaseComponentSetup::Version_);
    type.Field("ScriptHost", &AFirebaseComponentSetup::ScriptHost_);
}

// Joins the parts without adding separators: the host must end with a slash, and the file name
// brings its own. Version " 9.2 " is trimmed, so the analytics link ends in
// "9.2/firebase-analytics-compat.js".
std::string AFirebaseComponentSetup::Link() const {
    return ScriptHost_ + Strings::Trim(Version_) + Filename();
}

void FirebaseCoreAppSetup::Describe(TypeBuilder<FirebaseCoreAppSetup>& type) {
    // The base brings the fields Enabled, Version and ScriptHost; this class adds none.
    type.Base<AFirebaseComponentSetup>();
}

void FirebaseAnalyticsSetup::Describe(TypeBuilder<FirebaseAnalyticsSetup>& type) {
    type.Base<AFirebaseComponentSetup>();
}

void FirebaseRemoteConfigSetup::Describe(TypeBuilder<FirebaseRemoteConfigSetup>& type) {
    type.Base<AFirebaseComponentSetup>();
}

void FirebaseWebGLDefinition::Describe(TypeBuilder<FirebaseWebGLDefinition>& type) {
    type.Base<DataAsset>();
    type.Field("ConnectionConfig", &FirebaseWebGLDefinition::ConnectionConfig_);
    type.Field("CoreAppSetup", &FirebaseWebGLDefinition::CoreAppSetup_);
    type.Field("AnalyticsSetup", &FirebaseWebGLDefinition::AnalyticsSetup_);
    type.Field("RemoteConfigSetup", &FirebaseWebGLDefinition::RemoteConfigSetup_);
}

void FirebaseError::Describe(TypeBuilder<FirebaseError>& type) {
    type.Saved("code", &FirebaseError::code);
    type.Saved("message", &FirebaseError::message);
    type.Saved("details", &FirebaseError::details);
}

void RemoteValue::Describe(TypeBuilder<RemoteValue>& type) {
    type.Saved("_source", &RemoteValue::Source);
    type.Saved("_value", &RemoteValue::Value);
}

} // namespace Qorv
