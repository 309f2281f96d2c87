#pragma once
// Builds units from their definitions: the one template that all share, the graphic of the skin, and the controller
// that suits the weapon. It also has their portraits rendered.

#include "framework/data/definitions/GlobalData.h"

namespace Qorv {
class IDynamicSpriteAssetController;
}

namespace Entities {

class AUnitController;
class IUnitDefinition;
class PreviewItemRendererConfig;
class UnitGraphicController;
class UniversalUnitSkinApplier;

class UnitFactory : public AGlobalDataObject<UnitFactory> {
public:
    static void Describe(TypeBuilder<UnitFactory>& type);

    // Still without team, preset and hit points. Throws if the definition has no graphic.
    Ref<AUnitController> GetUnitInstance(const IUnitDefinition& definition, Vector3 position, Quaternion rotation,
                                         const Ref<Transform>& parent) const;
    // None, with an error in the log, if the definition has no graphic.
    Ref<UnitGraphicController> GetUnitGraphicInstance(const IUnitDefinition& definition,
                                                      const Ref<Transform>& parent) const;
    enum class Mood { Proud, Beaten };
    Ref<IDynamicSpriteAssetController> GenerateUnitSprite(const IUnitDefinition& definition,
                                                          Mood mood = Mood::Proud) const;

private:
    Ref<UnitGraphicController> InstantiateSkin(const IUnitDefinition& definition, const Ref<Transform>& parent) const;

    Ref<SceneObject> UniversalUnitPreset_;
    Ref<UniversalUnitSkinApplier> UniversalUnitGraphicPreset_;
    Ref<PreviewItemRendererConfig> PreviewItemRenderer_;
};

} // namespace Entities
