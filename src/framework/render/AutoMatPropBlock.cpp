/*
 * Stores a value in the block, then assigns the whole block to the renderer, earlier values
 * included.
 */
#include "framework/render/AutoMatPropBlock.h"

namespace Qorv {

void AutoMatPropBlock::SetFloat(PropertyId id, float value) {
    block_.SetFloat(id, value);
    ReapplyPropertyBlock();
}

void AutoMatPropBlock::SetVector(PropertyId id, Vector4 value) {
    block_.SetVector(id, value);
    ReapplyPropertyBlock();
}

} // namespace Qorv
