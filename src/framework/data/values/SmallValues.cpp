#include "framework/data/values/SmallValues.h"

#include "engine/reflection/Describe.h"

namespace Qorv {

REGISTER_ENUM(AmountType, Absolute, Relative);

void MinMaxVector2::Describe(TypeBuilder<MinMaxVector2>& type) {
    type.Field("Vector", &MinMaxVector2::Vector_);
    type.Field("MinMax", &MinMaxVector2::MinMax_);
    type.AfterLoad<&MinMaxVector2::EnforceLimits>();
}

void MinMaxVector2::Value(Vector2 value) {
    Vector_ = {Math::Clamp(value.x, MinMax_.x, MinMax_.y), Math::Clamp(value.y, MinMax_.z, MinMax_.w)};
}

void URectOffset::Describe(TypeBuilder<URectOffset>& type) {
    type.Field("Left", &URectOffset::Left).Was("m_Left");
    type.Field("Right", &URectOffset::Right).Was("m_Right");
    type.Field("Top", &URectOffset::Top).Was("m_Top");
    type.Field("Bottom", &URectOffset::Bottom).Was("m_Bottom");
}

void Size::Describe(TypeBuilder<Size>& type) {
    type.Field("Width", &Size::Width).Saved("W");
    type.Field("Height", &Size::Height).Saved("H");
}

void Amount::Describe(TypeBuilder<Amount>& type) {
    type.Field("Type", &Amount::Type);
    type.Field("AbsoluteValue", &Amount::AbsoluteValue);
    type.Field("RelativeValue", &Amount::RelativeValue);
}

void AnimatorParameter::Describe(TypeBuilder<AnimatorParameter>& type) {
    type.Wraps(&AnimatorParameter::Name);
}

} // namespace Qorv
