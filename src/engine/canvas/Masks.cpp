/*
 * Brackets drawing with a clip rectangle or a mask shape on the draw list. Push opens the bracket
 * and Pop closes it, so a caller has to pair them around what is to be hidden.
 */
#include "engine/canvas/Masks.h"

#include "engine/canvas/Graphic.h"
#include "engine/graphics/DrawList.h"
#include "engine/reflection/Describe.h"

namespace Engine {

REGISTER_TYPE(Mask);
REGISTER_TYPE(RectMask);
REGISTER_TYPE(ShapeMask);

void Mask::Describe(TypeBuilder<Mask>& type) {
    type.Base<UiComponent>();
}

void RectMask::Describe(TypeBuilder<RectMask>& type) {
    type.Base<Mask>();
    type.Field("padding", &RectMask::padding_);
}

void RectMask::Push(DrawList& list) {
    list.PushClip(Area(), GetTransform().LocalToWorld());
}

void RectMask::Pop(DrawList& list) {
    list.PopClip();
}

void ShapeMask::Describe(TypeBuilder<ShapeMask>& type) {
    type.Base<Mask>();
    type.Field("showGraphic", &ShapeMask::showGraphic_);
}

void ShapeMask::Push(DrawList& list) {
    if (const Ref<Graphic> shape = GetComponent<Graphic>())
        list.PushMask(shape->GetGeometry(), GetTransform().LocalToWorld(), shape->MainTexture());
}

void ShapeMask::Pop(DrawList& list) {
    // Repeats the test in Push, which pushes nothing without a graphic. The graphic must not come
    // or go in between, or the pairs no longer match.
    if (GetComponent<Graphic>()) list.PopMask();
}

} // namespace Engine
