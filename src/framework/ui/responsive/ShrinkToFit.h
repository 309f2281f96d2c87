#pragma once
// For a stretched rectangle with its pivot in the middle, whose content needs a certain height: MinHeight, or that of a
// taller child. Where it has less, as between a notch and a banner, it is scaled down and enlarged by as much: it
// covers the same area, with more room inside.

#include "engine/Engine.h"

namespace Qorv {

class ShrinkToFit : public Component {
public:
    static void Describe(TypeBuilder<ShrinkToFit>& type);

private:
    void OnLateFrame() override;

    float MinHeight_ = 0;

    Vector2 addedSize_;
};

} // namespace Qorv
