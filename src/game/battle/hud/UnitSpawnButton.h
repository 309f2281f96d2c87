#pragma once
// Sends one kind of unit into battle, and shows its picture, its price and whether there is enough food. It passes
// every tap on: the battle decides whether the unit can be paid for.

#include "framework/ui/tweens/TweenAnimationPlayer.h"
#include "game/battle/units/UnitType.h"

namespace Engine {
class Button;
class Text;
} // namespace Engine

namespace Qorv {
class AToggleableBehaviour;
class DynamicSpriteDisplay;
class FloatVariable;
} // namespace Qorv

namespace Entities {

class IUnitDefinition;
class LevelWorld;

class UnitSpawnButton : public Component {
public:
    static void Describe(TypeBuilder<UnitSpawnButton>& type);

    void SetUnitDefinition(IUnitDefinition& unitDefinition, int price);
    void Initialize(const Ref<LevelWorld>& levelWorld) { levelWorld_ = levelWorld; }

protected:
    void OnCreate() override;
    void OnFrame() override;

private:
    bool IsAffordable() const;
    void HandleButtonClicked();

    UnitType UnitType_ = UnitType::Unit1;
    Ref<Button> Button_;
    Ref<DynamicSpriteDisplay> UnitImage_;
    Ref<Text> PriceText_;
    Ref<FloatVariable> LevelResource_;
    Ref<AToggleableBehaviour> PurchasableToggle_;
    TweenAnimationField TooExpensiveAnimation_;

    int price_ = 0;
    Ref<LevelWorld> levelWorld_;
};

} // namespace Entities
