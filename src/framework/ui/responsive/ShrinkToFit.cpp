#include "framework/ui/responsive/ShrinkToFit.h"

#include "engine/canvas/RectTransform.h"
#include "engine/reflection/Describe.h"

namespace Qorv {
namespace {

// Rounding must not lay the content out again in every frame.
constexpr float SmallestChange = 0.01f;
// What a frame lets hang over its edges, such as its ribbon.
constexpr float Overhang = 60;

// The tallest child that brings its own height. Those that stretch take what there is.
float HeightOfContent(const Transform& area) {
    float height = 0;
    for (Transform* child : area.Children()) {
        const RectTransform* rect = RectTransform::Of(*child);
        if (!rect || !child->GetObject().ActiveSelf() || rect->AnchorMin().y != rect->AnchorMax().y) continue;
        height = std::max(height, rect->Size().y + 2 * Overhang);
    }
    return height;
}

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
    const float neededHeight = std::max(MinHeight_, HeightOfContent(rect));
    const float scale = area.y > 0 && area.y < neededHeight ? area.y / neededHeight : 1;
    const Vector2 change = area / scale - rect.Size();
    if (std::abs(change.x) + std::abs(change.y) < SmallestChange) return;

    addedSize_ += change;
    rect.SizeDelta(rect.SizeDelta() + change);
    rect.LocalScale({scale, scale, 1});
}

} // namespace Qorv
