/*
 * Switches an image between a paint material of its own and one shared by finished images. OnFrame
 * first picks the material that fits the parameter and then writes the parameter into it. Own
 * materials are borrowed from the PaintMaterialsManager and go back when painting ends or the
 * component is destroyed.
 */
#include "framework/render/paint/BasePaintAnim.h"

#include "engine/reflection/Describe.h"
#include "engine/reflection/RebootSteps.h"
#include "framework/render/paint/PaintMaterialsManager.h"

namespace Qorv {
namespace {

const PropertyId BlendParam = "_BlendParam", BlendRadius = "_BlendRadius", BlendMap = "_BlendMap";

Ref<PaintMaterialsManager> paintMaterials; // Looked up once for all.
CLEAR_ON_REBOOT(0, paintMaterials);

} // namespace

REGISTER_TYPE(BasePaintAnim);
void BasePaintAnim::Describe(TypeBuilder<BasePaintAnim>& type) {
    type.Base<Component>();
    type.Requires<Image>();
    type.Field("Image", &BasePaintAnim::Image_);
}

const Ref<Image>& BasePaintAnim::GetImage() {
    if (!Image_) Image_ = GetComponent<Image>();
    return Image_;
}

void BasePaintAnim::OnEnable() {
    // The lookup is repeated at each enabling until a manager is found. A component enabled before
    // that gets no material until some later enabling finds one.
    if (!paintMaterials) paintMaterials = AGame::Service<PaintMaterialsManager>();
    UpdateMaterial();
}

void BasePaintAnim::OnFrame() {
    UpdateMaterial();
    if (GetImage() && GetImage()->GetMaterial()) GetImage()->GetMaterial()->SetFloat(BlendParam, PaintParameter());
}

void BasePaintAnim::UpdateMaterial() {
    const Ref<Image> image = GetImage();
    if (!image || !paintMaterials) return;
    if (PaintParameter() >= 1) {
        if (materialState_ == MaterialState::Idle) return;
        // The copy must go back before SetMaterial, as the image holds the only reference to it
        // here.
        if (materialState_ == MaterialState::Instantiated)
            paintMaterials->ReturnPaintMaterialInstance(image->GetMaterial());
        image->SetMaterial(paintMaterials->GetUIColorizedMaterial());
        materialState_ = MaterialState::Idle;
    } else if (materialState_ != MaterialState::Instantiated) {
        const Ref<Material> material = paintMaterials->GetPaintMaterialInstance();
        // Map and radius are set only on taking a copy, so changing them halfway has no effect
        // until the next one is taken.
        material->SetTexture(BlendMap, PaintMap());
        material->SetFloat(BlendRadius, PaintRadius());
        image->SetMaterial(material);
        materialState_ = MaterialState::Instantiated;
    }
}

void BasePaintAnim::ReturnMaterial() {
    // Only a borrowed copy may go back; the shared material is left on the image.
    if (materialState_ != MaterialState::Instantiated) return;
    // With the state reset, a second call does nothing and a later UpdateMaterial chooses a
    // material afresh.
    materialState_ = MaterialState::Undefined;
    if (!GetImage()) return;
    if (paintMaterials) paintMaterials->ReturnPaintMaterialInstance(GetImage()->GetMaterial());
    GetImage()->SetMaterial(nullptr);
}

} // namespace Qorv
