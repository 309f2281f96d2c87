#include "framework/data/values/Gradients.h"

#include "engine/json/JsonValue.h"
#include "engine/reflection/Describe.h"
#include "engine/text/TextMesh.h"

namespace Qorv {

REGISTER_ENUM(ColorGradientKind, Single, Horizontal, Vertical, Corner);

void ColorGradient::Describe(TypeBuilder<ColorGradient>& type) {
    type.Field("Kind", &ColorGradient::Kind_).Saved();
    type.Field("TopLeft", &ColorGradient::TopLeft_).Saved();
    type.Field("TopRight", &ColorGradient::TopRight_).Saved();
    type.Field("BottomLeft", &ColorGradient::BottomLeft_).Saved();
    type.Field("BottomRight", &ColorGradient::BottomRight_).Saved();
}

ColorGradient::ColorGradient(Color topLeft, Color topRight, Color bottomLeft, Color bottomRight)
    : Kind_(ColorGradientKind::Corner), TopLeft_(topLeft), TopRight_(topRight), BottomLeft_(bottomLeft),
      BottomRight_(bottomRight) {}

ColorGradient::ColorGradient(const CornerColors& corners)
    : TopLeft_(corners.topLeft), TopRight_(corners.topRight), BottomLeft_(corners.bottomLeft),
      BottomRight_(corners.bottomRight) {}

CornerColors ColorGradient::Corners() const {
    return {TopLeft_, TopRight_, BottomLeft_, BottomRight_};
}

void GradientMultiKey1D::GradientKey::Describe(TypeBuilder<GradientKey>& type) {
    type.Field("Color", &GradientKey::color);
    type.Field("Position", &GradientKey::position);
    type.KeyedForm([](const JsonMember& key) {
        return std::vector{JsonValue::Object({{"Position", JsonValue::Parse(key.name)}, {"Color", key.value}})};
    });
}

REGISTER_TYPE(GradientMultiKey1D);
void GradientMultiKey1D::Describe(TypeBuilder<GradientMultiKey1D>& type) {
    type.Implements<IGradient1D>();
    type.Field("Keys", &GradientMultiKey1D::Keys_);
}

Ref<GradientMultiKey1D> GradientMultiKey1D::Create(int keyCount) {
    const auto gradient = New<GradientMultiKey1D>();
    gradient->Keys_.assign(keyCount, {});
    return gradient;
}

Color GradientMultiKey1D::Evaluate(float position) const {
    if (Keys_.empty()) return Color::White();
    position = Math::Clamp01(position);
    if (position <= Keys_.front().position) return Keys_.front().color;
    if (position >= Keys_.back().position) return Keys_.back().color;
    const auto isReached = [&](const GradientKey& key) { return position <= key.position; };
    const auto to = std::find_if(Keys_.begin() + 1, Keys_.end(), isReached);
    if (to == Keys_.end()) return Keys_.back().color;
    const GradientKey& from = to[-1];
    return Lerp(from.color, to->color, Math::InverseLerp(from.position, to->position, position));
}

REGISTER_TYPE(Gradient1DPreset);
void Gradient1DPreset::Describe(TypeBuilder<Gradient1DPreset>& type) {
    type.Base<DataAsset>();
    type.Field("Gradient", &Gradient1DPreset::Gradient_);
}

} // namespace Qorv
