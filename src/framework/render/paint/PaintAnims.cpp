/*
 * Registers both animations for reflection and passes whatever is set on a LinkedPaintAnim on to
 * its source. Link swaps the source and takes a frame at once; without a source, neither frames
 * nor setters have an effect.
 */
#include "framework/render/paint/PaintAnims.h"

#include "engine/reflection/Describe.h"

namespace Qorv {

REGISTER_TYPE(PaintAnim);
void PaintAnim::Describe(TypeBuilder<PaintAnim>& type) {
    type.Base<BasePaintAnim>();
    type.Field("PaintParameter", &PaintAnim::PaintParameter_);
    type.Field("PaintRadius", &PaintAnim::PaintRadius_);
    type.Field("PaintMap", &PaintAnim::PaintMap_);
}

REGISTER_TYPE(LinkedPaintAnim);
void LinkedPaintAnim::Describe(TypeBuilder<LinkedPaintAnim>& type) {
    type.Base<BasePaintAnim>();
    type.Field("ParamSource", &LinkedPaintAnim::ParamSource_);
}

void LinkedPaintAnim::Link(Ref<PaintAnim> source) {
    ParamSource_ = std::move(source);
    ReturnMaterial(); // Without the new source's map and radius.
    OnFrame();
}

void LinkedPaintAnim::OnFrame() {
    if (ParamSource_) BasePaintAnim::OnFrame();
}

// Writes to the shared source, so the change reaches every animation that is linked to it.
void LinkedPaintAnim::PaintMap(Ref<Texture> map) {
    if (ParamSource_) ParamSource_->PaintMap(std::move(map));
}

void LinkedPaintAnim::PaintParameter(float parameter) {
    if (ParamSource_) ParamSource_->PaintParameter(parameter);
}

void LinkedPaintAnim::PaintRadius(float radius) {
    if (ParamSource_) ParamSource_->PaintRadius(radius);
}

} // namespace Qorv
