#pragma once
// The fill of a bar: it gets shorter instead of being cut off, and so always ends in the sprite's own, round end. Only
// when there is no more room for both ends is it cut. It works to the sides, up and down.

#include "engine/canvas/Image.h"

namespace Engine {

class SlicedFillImage : public Image {
protected:
    void OnPopulateMesh(Geometry& mesh) override;
};

} // namespace Engine
