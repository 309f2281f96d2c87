/*
 * Ties the fields of the rule to the keys of its saved data, which are shorter than the field
 * names. A version for RequiredVersion is thus written under RequiredVer, as the tests do.
 */
#include "framework/startup/updates/ClientUpdateRule.h"

#include "engine/reflection/Describe.h"

namespace Qorv {

REGISTER_TYPE(ClientUpdateRule);

void ClientUpdateRule::Describe(TypeBuilder<ClientUpdateRule>& type) {
    type.Base<DataAsset>();
    type.Field("RequiredVersion", &ClientUpdateRule::RequiredVersion_).Saved("RequiredVer");
    type.Field("RecommendedVersion", &ClientUpdateRule::RecommendedVersion_).Saved("RecommendVer");
    type.Field("RequiredVersionFormat", &ClientUpdateRule::RequiredVersionFormat_).Saved("RequiredVerFormat");
    type.Field("RecommendedVersionFormat", &ClientUpdateRule::RecommendedVersionFormat_).Saved("RecommendVerFormat");
}

} // namespace Qorv
