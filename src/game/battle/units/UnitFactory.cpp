/*
 * Builds units, and pictures of them, from their definitions. GetUnitInstance creates the shared
 * unit object, hangs the skin's graphic under it and adds a controller to suit the weapon, while
 * GenerateUnitSprite builds a graphic without a parent and passes it to the preview renderer. Both
 * get the graphic from GetUnitGraphicInstance, which logs a failure and returns null; the first
 * then throws, and the second returns an asset with no sprite.
 */
#include "game/battle/units/UnitFactory.h"

#include "engine/graphics/Sprite.h"
#include "engine/reflection/Describe.h"
#include "framework/utils/logging/Debug.h"
#include "game/battle/icons/PreviewItemRendererConfig.h"
#include "game/battle/units/UnitControllers.h"
#include "game/battle/units/UnitDefinition.h"
#include "game/battle/units/visuals/UnitGraphicController.h"
#include "game/battle/units/visuals/UnitSkins.h"
#include "game/battle/units/visuals/UniversalUnitSkinApplier.h"
#include "game/battle/units/weapons/WeaponControllers.h"

namespace Entities {

namespace {

// Goes by the weapon on the built graphic, not by the definition's IsRanged, because
// RangedUnitController::Strike needs a RangedWeaponController to fire from. Whatever else the
// graphic carries makes a melee unit.
Ref<AUnitController> AddController(SceneObject& unit, const UnitGraphicController& graphic) {
    if (graphic.WeaponController().Is<RangedWeaponController>()) return unit.AddComponent<RangedUnitController>();
    return unit.AddComponent<MeleeUnitController>();
}

} // namespace

REGISTER_TYPE(UnitFactory);
void UnitFactory::Describe(TypeBuilder<UnitFactory>& type) {
    type.Base<EnhancedOstrel>();
    type.Field("UniversalUnitPreset", &UnitFactory::UniversalUnitPreset_);
    type.Field("UniversalUnitGraphicPreset", &UnitFactory::UniversalUnitGraphicPreset_);
    type.Field("PreviewItemRenderer", &UnitFactory::PreviewItemRenderer_).Required();
}

Ref<AUnitController> UnitFactory::GetUnitInstance(const IUnitDefinition& definition, Vector3 position,
                                                  Quaternion rotation, const Ref<Transform>& parent) const {
    const Ref<SceneObject> unit = Instantiate(UniversalUnitPreset_, position, rotation, parent);
    const Ref<UnitGraphicController> graphic = GetUnitGraphicInstance(definition, &unit->GetTransform());
    if (!graphic) {
        // The unit object already exists by now, so it is removed before the throw; otherwise a
        // unit without graphic or controller would stay under the parent.
        DestroyNow(unit);
        throw InvalidOperationException("A unit can't be built without a graphic.");
    }
    const Ref<AUnitController> controller = AddController(*unit, *graphic);
    controller->SetGraphics(graphic);
    controller->CopyTiming(definition);
    return controller;
}

Ref<UnitGraphicController> UnitFactory::GetUnitGraphicInstance(const IUnitDefinition& definition,
                                                               const Ref<Transform>& parent) const {
    const Ref<UnitGraphicController> graphic = InstantiateSkin(definition, parent);
    // Runs after the skin is in place, whichever kind it is, and before GetUnitInstance asks the
    // graphic for its weapon.
    if (graphic)
        graphic->CollectComponents();
    else
        Debug::LogError("Failed to instantiate unit graphics", this);
    return graphic;
}

Ref<UnitGraphicController> UnitFactory::InstantiateSkin(const IUnitDefinition& definition,
                                                        const Ref<Transform>& parent) const {
    // A universal skin is applied to a fresh copy of the common graphic, whereas a predefined one
    // brings its own template to copy. A skin of another kind, or a predefined one without a
    // template, gives null.
    if (const auto skin = definition.UnitSkin().As<UniversalUnitSkin>()) {
        const Ref<UniversalUnitSkinApplier> applier = Instantiate(UniversalUnitGraphicPreset_, parent);
        applier->ApplySkin(skin);
        return applier->GetUnitGraphicController();
    }
    const auto skin = definition.UnitSkin().As<PredefinedTembrelUnitSkin>();
    return skin && skin->GraphicsTembrel() ? Instantiate(skin->GraphicsTembrel(), parent) : nullptr;
}

Ref<IDynamicSpriteAssetController> UnitFactory::GenerateUnitSprite(const IUnitDefinition& definition, Mood mood) const {
    if (const auto graphic = GetUnitGraphicInstance(definition, nullptr)) {
        // The face has to change before the renderer is given the graphic.
        if (mood == Mood::Beaten) graphic->ShowBeatenFace();
        return PreviewItemRenderer_->CreateSprite(graphic->GetObject());
    }
    // The promise is settled with null at once, so whoever waits for the sprite gets an answer
    // instead of waiting forever.
    const auto nothing = New<Promise<Ref<Sprite>>>();
    nothing->Dispatch(nullptr);
    return New<PromiseDynamicSpriteAsset>(nothing);
}

} // namespace Entities
