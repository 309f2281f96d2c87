/*
 * Draws the card of one unit and sells that unit for coins. The campaign holds the unlocked flags
 * and the costs, and the card keeps no copy of them: UpdateAvailability reads them afresh at
 * creation, at each currency change and after a purchase. Unlock tests the same conditions again
 * before it changes anything.
 */
#include "game/shell/upgrades/UnitUnlockController.h"

#include "engine/reflection/Describe.h"
#include "engine/text/Text.h"
#include "engine/text/TextBinder.h"
#include "engine/widgets/Button.h"
#include "framework/currency/view/CurrencyDisplay.h"
#include "framework/ui/sprites/DynamicSpriteDisplay.h"
#include "framework/ui/state/AMultiStateBehaviour.h"
#include "framework/utils/numbers/NumberFormatterDefinition.h"
#include "game/battle/campaign/ProgressManager.h"
#include "game/battle/units/UnitDefinition.h"
#include "game/battle/world/ClassicGameMode.h"
#include "game/battle/world/PurchaseEvents.h"
#include "game/shell/upgrades/Purchases.h"

namespace Entities {

REGISTER_TYPE(UnitUnlockController);
REGISTER_ENUM(UnitUnlockController::AvailabilityEnum, Unavailable, NotEnoughCurrency, Unlockable, Unlocked);

void UnitUnlockController::Describe(TypeBuilder<UnitUnlockController>& type) {
    type.Base<ParentViewBehaviour>();
    type.Field("UnitType", &UnitUnlockController::UnitType_);
    type.Field("Button", &UnitUnlockController::Button_).Required();
    type.Field("Icon", &UnitUnlockController::Icon_).Required();
    type.Field("TitleLocalize", &UnitUnlockController::TitleLocalize_).Required();
    type.Field("CurrencyDisplay", &UnitUnlockController::CurrencyDisplay_).Required();
    type.Field("AvailabilityState", &UnitUnlockController::AvailabilityState_).Required();
    type.Field("DamageText", &UnitUnlockController::DamageText_);
    type.Field("HitPointsText", &UnitUnlockController::HitPointsText_);
    type.Field("FoodPriceText", &UnitUnlockController::FoodPriceText_);
    type.Field("StatFormatter", &UnitUnlockController::StatFormatter_);
    type.Field("UnlockAnimation", &UnitUnlockController::UnlockAnimation_);
}

void UnitUnlockController::OnCreate() {
    ParentViewBehaviour::OnCreate();
    Button_->OnClick().Add(Bind<&UnitUnlockController::Unlock>(this));
    // Coins earned or spent elsewhere can make the unit affordable or too dear, so the card
    // redraws at each change. Without the currency manager this throws, and the creation fails.
    RequireCurrencyManager().SignalOnCurrencyChange().AddListener(Bind<&UnitUnlockController::OnCurrencyChanged>(this));
    UpdateAvailability();
}

// The unit's looks and stats are drawn in any state, the price only while the unit is locked.
// Having exactly the price, or more, is what separates Unlockable from NotEnoughCurrency.
void UnitUnlockController::UpdateAvailability() {
    using enum AvailabilityEnum;
    ShowUnit();
    if (IsUnlocked()) {
        AvailabilityState_->ApplyState(Unlocked);
        return;
    }
    CurrencyDisplay_->SetAmount(Price());
    AvailabilityState_->ApplyState(RequireCurrencyManager().HasEnoughCurrency(Price()) ? Unlockable
                                                                                       : NotEnoughCurrency);
}

void UnitUnlockController::ShowUnit() {
    UnitDefinition& unit = *CurrentCampaign().CurrentPlayerAge()->GetUnitDefinition(UnitType_);
    Icon_->SetDynamicSprite(unit.Icon());
    TitleLocalize_->StringReference(unit.LocalizedTitle());

    const UnitStats stats = ClassicGameMode::GetCurrentUnitStats(UnitType_);
    // Damage is rounded because FormatStat takes whole numbers: 12.6 is shown as 13.
    if (DamageText_) DamageText_->Content(FormatStat(Numbers::RoundToInt(stats.Damage())));
    if (HitPointsText_) HitPointsText_->Content(FormatStat(stats.Hitpoints()));
    const int foodPrice = CurrentCampaign().CurrentUnitSpawnCosts().GetValueForUnit(UnitType_);
    if (FoodPriceText_) FoodPriceText_->Content(ToText(foodPrice));
}

// The formatter is optional; without it the stat appears as plain digits.
std::string UnitUnlockController::FormatStat(int value) const {
    return StatFormatter_ ? StatFormatter_->FormatValue(value) : ToText(value);
}

void UnitUnlockController::Unlock() {
    CurrencyManager& wallet = RequireCurrencyManager();
    if (IsUnlocked()) return;
    // Taken once, so that the check, the spending and the event all speak of the same amount.
    const Ref<CurrencyAmount<int>> price = Price();
    if (!wallet.HasEnoughCurrency(price)) return;

    // IsUnlocked is true for whatever is neither Unit2 nor Unit3, so the else branch can only mean
    // Unit3. The flag is set before the coins are spent: the wallet's signal makes this card
    // redraw, and it should then find the unit unlocked rather than still for sale.
    if (UnitType_ == UnitType::Unit2)
        CurrentCampaign().IsUnit2Unlocked(true);
    else
        CurrentCampaign().IsUnit3Unlocked(true);
    wallet.SpendCurrency(price, DirtyFlag::OnEndOfFrame);
    AnnouncePurchase(EventUpgradeBought::GetUnitUnlock(UnitType_, price));
    UpdateAvailability(); // The wallet says nothing if the unit was free.
    UnlockAnimation_.Play();
}

bool UnitUnlockController::IsUnlocked() const {
    if (UnitType_ == UnitType::Unit2) return CurrentCampaign().IsUnit2Unlocked();
    if (UnitType_ == UnitType::Unit3) return CurrentCampaign().IsUnit3Unlocked();
    // A unit other than the second and third counts as owned, so its card shows no price and a
    // press on its button buys nothing.
    return true;
}

// Builds a new amount at each call from the campaign's current costs, so the price follows the
// player into a new age.
Ref<CurrencyAmount<int>> UnitUnlockController::Price() const {
    return New<CurrencyAmountInt>(RequireCurrencyManager().CoinCurrency(),
                                  CurrentCampaign().CurrentUnitUnlockCosts().GetValueForUnit(UnitType_));
}

} // namespace Entities
