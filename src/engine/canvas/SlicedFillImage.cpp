/*
 * Draws a sliced sprite at the length of its fill, and leaves empty fills, empty areas and sprites
 * without edges along the fill axis to Image.
 */
#include "engine/canvas/SlicedFillImage.h"

#include "engine/reflection/Describe.h"

namespace Engine {

REGISTER_TYPE(SlicedFillImage);

void SlicedFillImage::OnPopulateMesh(Geometry& mesh) {
    const Rect area = DrawingRect();
    const Axis axis = Fill() == FillDirection::Up || Fill() == FillDirection::Down ? AxisY : AxisX;
    const float bothEnds = GetSprite() ? GetSprite()->GetEdges().Size()[axis] * EdgeScale() : 0;
    if (bothEnds <= 0 || area.IsEmpty() || FillAmount() <= 0) return Image::OnPopulateMesh(mesh);

    // At least the share that both ends take, at most the whole. With ends of 20 in a bar of 100,
    // a fill of 0.1 gives length 0.2, of which half is drawn.
    const float length = Math::Clamp(bothEnds / area.Size()[axis], FillAmount(), 1);
    const Rect reached = FilledPart(length);
    AddSprite(mesh, *GetSprite(),
              {.area = Rect::MinMax(area.PointAt(reached.Min()), area.PointAt(reached.Max())),
               .mode = SpriteMode::Sliced,
               .pixelSize = EdgeScale(),
               .part = FilledPart(FillAmount() / length)});
}

} // namespace Engine
