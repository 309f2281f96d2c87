#include "framework/ui/responsive/ShrinkToFit.h"

#include "engine/canvas/RectTransform.h"
#include "engine/reflection/Describe.h"

namespace Qorv {
namespace {

// Rounding must not lay the content out again in every frame.
constexpr float SmallestChange = 0.01f;

} // namespace

REGISTER_TYPE(ShrinkToFit);

void ShrinkToFit::Describe(TypeBuilder<ShrinkToFit>& type) {
    type.Base<Component>();
    type.Requires<RectTransform>();
    type.Field("MinHeight", &ShrinkToFit::MinHeight_);
}

void ShrinkToFit::OnLateFrame() {
    RectTransform& rect = *GetComponent<RectTransform>();
    const Vector2 area = rect.Size() - addedSize_;
    const float scale = area.y > 0 && area.y < MinHeight_ ? area.y / MinHeight_ : 1;
    const Vector2 change = area / scale - rect.Size();
    if (std::abs(change.x) + std::abs(change.y) < SmallestChange) return;

    addedSize_ += change;
    rect.SizeDelta(rect.SizeDelta() + change);
    rect.LocalScale({scale, scale, 1});
}

} // namespace Qorv
