#pragma once
// Shader values that one renderer is to have, and no others: each change replaces all the values of its own that the
// renderer had, from wherever they came. RendererHelper leaves those alone.

#include "engine/rendering/Renderer.h"

namespace Qorv {

class AutoMatPropBlock {
public:
    explicit AutoMatPropBlock(Ref<Renderer> renderer) : renderer_(std::move(renderer)) {}

    // What has not been set here reads as zero.
    float GetFloat(PropertyId id) const { return block_.GetFloat(id); }
    void SetFloat(PropertyId id, float value);
    void SetVector(PropertyId id, Vector4 value);

    void ReapplyPropertyBlock() { renderer_->Properties() = block_; }

private:
    Ref<Renderer> renderer_;
    PropertyBlock block_;
};

} // namespace Qorv
