/*
 * Names the fields of UnitMaterial for reflection, without a base type, as it is a plain struct of
 * values.
 */
#include "framework/render/paint/UnitMaterial.h"

#include "engine/reflection/Describe.h"

namespace Qorv {

REGISTER_TYPE(UnitMaterial);
void UnitMaterial::Describe(TypeBuilder<UnitMaterial>& type) {
    type.Field("Color", &UnitMaterial::Color);
    type.Field("Shininess", &UnitMaterial::Shininess);
    type.Field("Glossiness", &UnitMaterial::Glossiness);
    type.Field("MidtoneBoost", &UnitMaterial::MidtoneBoost);
}

} // namespace Qorv
