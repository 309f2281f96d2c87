/*
 * Tests layers against masks, lists a mask's layers by name in ascending order, and registers the
 * mask asset for serialization.
 */
#include "framework/utils/extensions/LayerExtensions.h"

#include "engine/reflection/Describe.h"

namespace Qorv {

REGISTER_TYPE(GlobalLayerMask);

void GlobalLayerMask::Describe(TypeBuilder<GlobalLayerMask>& type) {
    type.Base<DataAsset>();
    type.Field("LayerMask", &GlobalLayerMask::LayerMask_);
}

bool LayerExtensions::ContainsLayer(LayerMask mask, int layer) {
    // The bitwise wrap needs LayerCount to be a power of two: with 32, layer 33 becomes 1.
    return mask.Contains(layer & (SceneObject::LayerCount - 1));
}

bool LayerExtensions::IsInLayerMask(Receiver object, LayerMask mask) {
    return mask.Contains(object->Layer());
}

std::string LayerExtensions::GetCommaSeparatedLayers(LayerMask mask) {
    std::string names;
    for (int layer = 0; layer < SceneObject::LayerCount; ++layer)
        if (mask.Contains(layer)) names.append(Layers::NameOf(layer)).push_back(',');
    // Drops the last comma; an empty mask has none to drop.
    if (!names.empty()) names.pop_back();
    return names;
}

} // namespace Qorv
