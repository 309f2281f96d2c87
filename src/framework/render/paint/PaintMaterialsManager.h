#pragma once
// Owns the materials of the paint animations: a copy for each image that is being painted, which goes back into a pool,
// and one for all that are finished.

#include "engine/graphics/Material.h"
#include "framework/core/services/AService.h"

#include <deque>

namespace Qorv {

class PaintMaterialsManager : public AServiceManager<PaintMaterialsManager> {
public:
    static void Describe(TypeBuilder<PaintMaterialsManager>& type);

    Ref<Material> GetPaintMaterialInstance();
    void ReturnPaintMaterialInstance(const Ref<Material>& material) { pooledInstances_.push_back(material); }
    const Ref<Material>& GetUIColorizedMaterial() const { return UIColorizedMaterial_; }

private:
    Ref<Material> PaintMaterial_;
    Ref<Material> UIColorizedMaterial_;
    std::deque<Ref<Material>> pooledInstances_;
};

} // namespace Qorv
