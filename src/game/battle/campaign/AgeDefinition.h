#pragma once
// One age of a timeline: its army, its base, its landscape, and the waves that it sends as the enemy. The same asset
// serves whichever side stands in this age.

#include "framework/ui/localization/OrmunLocalizedString.h"

namespace Engine {
class Sprite;
}
namespace Qorv {
class IDynamicSpriteAssetController;
}

namespace Entities {

class BaseDefinition;
class EnemySpawnSequence;
class UnitDefinition;
enum class UnitType;

class AgeDefinition : public DataAsset {
public:
    static void Describe(TypeBuilder<AgeDefinition>& type);

    // Without one of its own, that of its first unit.
    Ref<IDynamicSpriteAssetController> Icon() const;
    const OrmunLocalizedString& LocalizedTitle() const { return LocalizedTitle_; }
    const OrmunLocalizedString& LocalizedDesc() const { return LocalizedDesc_; }
    const Ref<EnemySpawnSequence>& SpawnSequence() const { return EnemySpawnSequence_; }
    const Ref<Entities::BaseDefinition>& BaseDefinition() const { return BaseDefinition_; }
    const Ref<SceneObject>& SceneBackground() const { return SceneBackground_; }
    const Ref<UnitDefinition>& Unit1Definition() const { return Unit1Definition_; }
    const Ref<UnitDefinition>& Unit2Definition() const { return Unit2Definition_; }
    const Ref<UnitDefinition>& Unit3Definition() const { return Unit3Definition_; }
    // Throws for the hero, who belongs to no age.
    const Ref<UnitDefinition>& GetUnitDefinition(UnitType unitType) const;

private:
    Ref<Sprite> Icon_;
    OrmunLocalizedString LocalizedTitle_;
    OrmunLocalizedString LocalizedDesc_;
    Ref<EnemySpawnSequence> EnemySpawnSequence_;
    Ref<Entities::BaseDefinition> BaseDefinition_;
    Ref<SceneObject> SceneBackground_;
    Ref<UnitDefinition> Unit1Definition_;
    Ref<UnitDefinition> Unit2Definition_;
    Ref<UnitDefinition> Unit3Definition_;
};

} // namespace Entities
