#pragma once
// Tests of layers against masks, and a mask that several assets can share.

#include "engine/scene/LayerMask.h"
#include "framework/utils/extensions/StagelExtensions.h"

namespace Qorv {

class GlobalLayerMask : public DataAsset {
public:
    static void Describe(TypeBuilder<GlobalLayerMask>& type);

    LayerMask Mask() const { return LayerMask_; }
    operator LayerMask() const { return LayerMask_; }
    explicit operator int() const { return static_cast<int>(LayerMask_.bits); }

private:
    LayerMask LayerMask_;
};

namespace LayerExtensions {

// Layers beyond 31 wrap around.
bool ContainsLayer(LayerMask mask, int layer);
bool IsInLayerMask(Receiver object, LayerMask mask);
// "Default,UI"; a layer without a name gives an empty entry.
std::string GetCommaSeparatedLayers(LayerMask mask);

} // namespace LayerExtensions
} // namespace Qorv
