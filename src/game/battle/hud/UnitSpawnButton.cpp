/*
 * Connects one button to one unit type, comparing its price with the shared food variable.
 * SetUnitDefinition supplies picture and price, and Initialize the world that receives the taps;
 * both are needed before the player can use the button. After that OnFrame keeps the purchasable
 * look in step with the food.
 */
#include "game/battle/hud/UnitSpawnButton.h"

#include "engine/reflection/Describe.h"
#include "engine/text/Text.h"
#include "engine/widgets/Button.h"
#include "framework/data/variables/Variables.h"
#include "framework/ui/sprites/DynamicSpriteDisplay.h"
#include "framework/ui/state/AToggleableBehaviour.h"
#include "game/battle/units/UnitDefinition.h"
#include "game/battle/world/LevelWorld.h"

namespace Entities {

REGISTER_TYPE(UnitSpawnButton);

void UnitSpawnButton::Describe(TypeBuilder<UnitSpawnButton>& type) {
    type.Base<Component>();
    type.Field("UnitType", &UnitSpawnButton::UnitType_);
    type.Field("Button", &UnitSpawnButton::Button_).Required();
    type.Field("UnitImage", &UnitSpawnButton::UnitImage_).Required();
    type.Field("PriceText", &UnitSpawnButton::PriceText_).Required();
    type.Field("LevelResource", &UnitSpawnButton::LevelResource_).Required();
    type.Field("PurchasableToggle", &UnitSpawnButton::PurchasableToggle_).Required();
    type.Field("TooExpensiveAnimation", &UnitSpawnButton::TooExpensiveAnimation_);
}

void UnitSpawnButton::OnCreate() {
    Button_->OnClick().Add(Bind<&UnitSpawnButton::HandleButtonClicked>(this));
}

void UnitSpawnButton::SetUnitDefinition(IUnitDefinition& unitDefinition, int price) {
    UnitImage_->SetDynamicSprite(unitDefinition.Icon());
    price_ = price;
    PriceText_->Content(ToText(price));
    // Set at once for the new price, rather than left for the next frame to notice.
    PurchasableToggle_->SetState(IsAffordable(), true);
}

void UnitSpawnButton::OnFrame() {
    // The toggle is written only when the answer changes, not in every frame.
    if (PurchasableToggle_->State() != IsAffordable()) PurchasableToggle_->State(IsAffordable());
}

bool UnitSpawnButton::IsAffordable() const {
    // Compares the unrounded food: with a price of 5, 4.9 isn't enough although the display shows
    // 4, and exactly 5 is.
    return LevelResource_->GetValue() >= static_cast<float>(price_);
}

void UnitSpawnButton::HandleButtonClicked() {
    // No return here: the animation is only feedback, and the world still gets the tap.
    if (!IsAffordable()) TooExpensiveAnimation_.Play();
    levelWorld_->SpawnLeftUnit(UnitType_);
}

} // namespace Entities
