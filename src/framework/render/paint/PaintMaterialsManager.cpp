/*
 * Hands out paint materials, taking returned ones from the pool before it copies the required
 * PaintMaterial again.
 */
#include "framework/render/paint/PaintMaterialsManager.h"

#include "engine/reflection/Describe.h"

namespace Qorv {

REGISTER_TYPE(PaintMaterialsManager);
void PaintMaterialsManager::Describe(TypeBuilder<PaintMaterialsManager>& type) {
    type.Base<ABaseServiceManager>();
    type.Field("PaintMaterial", &PaintMaterialsManager::PaintMaterial_).Required();
    type.Field("UIColorizedMaterial", &PaintMaterialsManager::UIColorizedMaterial_);
}

Ref<Material> PaintMaterialsManager::GetPaintMaterialInstance() {
    if (pooledInstances_.empty()) return PaintMaterial_->Copy();
    // A reference of its own, since pop_front destroys the one in the queue.
    const Ref<Material> oldest = pooledInstances_.front();
    pooledInstances_.pop_front();
    return oldest;
}

} // namespace Qorv
