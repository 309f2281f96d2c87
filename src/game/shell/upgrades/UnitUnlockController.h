#pragma once
// The card of one of the three units of the player's age. The first is always theirs; the others are bought here, anew
// in every age.

#include "framework/currency/CurrencyTypes.h"
#include "framework/ui/tweens/TweenAnimationPlayer.h"
#include "framework/viewtree/ParentViewBehaviour.h"
#include "game/battle/units/UnitType.h"

namespace Engine {
class Button;
class Text;
class TextBinder;
} // namespace Engine

namespace Qorv {
class ABaseNumberFormatterDefinition;
class AMultiStateBehaviour;
class CurrencyDisplay;
class DynamicSpriteDisplay;
} // namespace Qorv

namespace Entities {

class UnitUnlockController : public ParentViewBehaviour {
public:
    enum class AvailabilityEnum { Unavailable, NotEnoughCurrency, Unlockable, Unlocked };

    static void Describe(TypeBuilder<UnitUnlockController>& type);

    void UpdateAvailability();

protected:
    void OnCreate() override;

private:
    void OnCurrencyChanged(ACurrencyPocket<>&, const ICurrencyChange&) { UpdateAvailability(); }
    void ShowUnit();
    std::string FormatStat(int value) const;
    void Unlock();
    bool IsUnlocked() const;
    Ref<CurrencyAmount<int>> Price() const;

    UnitType UnitType_ = UnitType::Unit1;
    Ref<Button> Button_;
    Ref<DynamicSpriteDisplay> Icon_;
    Ref<TextBinder> TitleLocalize_;
    Ref<CurrencyDisplay> CurrencyDisplay_;
    Ref<AMultiStateBehaviour> AvailabilityState_;
    // Optional.
    Ref<Text> DamageText_, HitPointsText_, FoodPriceText_;
    Ref<ABaseNumberFormatterDefinition> StatFormatter_;
    TweenAnimationField UnlockAnimation_;
};

} // namespace Entities
