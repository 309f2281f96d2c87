/*
 * Fills the battle controls from a LevelWorld and reacts to a watched video, the tutorial hand
 * event and the end of the battle. OnStart subscribes to these three, while UpdateButtons copies
 * units, prices, wallet and food production into the views. It can run more than once for a
 * battle, so it has to give a correct result on each call. The amount of extra food comes from
 * GetExtraFoodAmount both for the label and for the payout. Once HandleBattleEnded has disabled
 * the video button, an UpdateButtons call with a running battle enables it again.
 */
#include "game/battle/hud/PlayUIController.h"

#include "engine/reflection/Describe.h"
#include "engine/text/Text.h"
#include "framework/ads/view/VideoButton.h"
#include "framework/currency/view/CurrencyController.h"
#include "framework/data/variables/Variables.h"
#include "game/battle/campaign/ProgressManager.h"
#include "game/battle/hud/UnitSpawnButton.h"
#include "game/battle/units/HeroSpawnButton.h"
#include "game/battle/units/stats/PlayerUnitPreset.h"
#include "game/battle/world/ABaseGameMode.h"
#include "game/battle/world/BattleEvents.h"
#include "game/battle/world/LevelWorld.h"

namespace Entities {
namespace {

// Added to the campaign's own gain, so a video still brings 16 when that gain is 0.
constexpr int BaseExtraFood = 16;

} // namespace

REGISTER_TYPE(PlayUIController);

void PlayUIController::Describe(TypeBuilder<PlayUIController>& type) {
    type.Base<ParentViewBehaviour>();
    type.Field("Unit1SpawnButton", &PlayUIController::Unit1SpawnButton_);
    type.Field("Unit2SpawnButton", &PlayUIController::Unit2SpawnButton_);
    type.Field("Unit3SpawnButton", &PlayUIController::Unit3SpawnButton_);
    type.Field("HeroSpawnButton", &PlayUIController::HeroSpawnButton_);
    type.Field("CurrencyCollectedController", &PlayUIController::CurrencyCollectedController_).Required();
    type.Field("FoodProductionText", &PlayUIController::FoodProductionText_);
    type.Field("ExtraFoodVideoButton", &PlayUIController::ExtraFoodVideoButton_).Required();
    type.Field("ExtraFoodText", &PlayUIController::ExtraFoodText_).Required();
    type.Field("TutorialHandSpawnUnit", &PlayUIController::TutorialHandSpawnUnit_);
    type.Field("ResourcesForAdMatchCounter", &PlayUIController::ResourcesForAdMatchCounter_).Required();
}

void PlayUIController::OnStart() {
    ExtraFoodVideoButton_->SignalVideoWatched().AddListener(Bind<&PlayUIController::HandleFoodVideoWatched>(this));
    AGame::GlobalEventAggregator()->Register<SpawnUnitTutorialEvent>(
        Bind<&PlayUIController::HandleTutorialHandEvent>(this));
    AGame::GlobalEventAggregator()->Register<EventBattleEnded>(Bind<&PlayUIController::HandleBattleEnded>(this));
}

// Reads everything afresh from the world passed in and keeps no copy here, so it must be called
// again whenever the world is replaced or its battle starts.
void PlayUIController::UpdateButtons(LevelWorld& levelWorld) {
    UpdateUnitButtons(levelWorld);
    UpdateHeroButton(levelWorld);
    CurrencyCollectedController_->SetWallet(levelWorld.LevelWallet());
    // The format drops needless decimals and keeps two at most: 1.5 becomes "+1.5/s" and 2 becomes
    // "+2/s".
    if (FoodProductionText_)
        FoodProductionText_->Content(Format("+{0:0.##}/s", levelWorld.GameMode()->PlayerFoodProduction()));
    ExtraFoodText_->Content(ToText(GetExtraFoodAmount()));
    // Brings the button back if its object was switched off earlier, as
    // DeactivateVideoButtonAfterWatch does after a video. Whether it can be used is decided
    // separately below.
    ExtraFoodVideoButton_->GetObject().SetActive(true);
    // A dungeon shows the buttons a second before its start, which would take the food away again.
    ExtraFoodVideoButton_->IsDisabled(!levelWorld.IsPlaying());
}

void PlayUIController::UpdateUnitButtons(LevelWorld& levelWorld) {
    // A locked unit's button is filled in like the others and merely hidden, so all three presets
    // and their definitions must exist whatever is unlocked.
    const auto update = [&](UnitSpawnButton& button, bool isUnlocked, const PlayerUnitPreset& unit, int price) {
        button.GetObject().SetActive(isUnlocked);
        button.SetUnitDefinition(*unit.GetUnitDefinition(), price);
        // The button sends its taps to this world, so it needs the new one after every rebuild.
        button.Initialize(&levelWorld);
    };
    const auto& units = levelWorld.GameMode()->PlayerUnits();
    const UnitCosts& costs = levelWorld.GameMode()->GetUnitCosts();
    update(*Unit1SpawnButton_, units.Unit01Unlocked, *units.Unit1Preset, costs.Unit1Cost);
    update(*Unit2SpawnButton_, units.Unit02Unlocked, *units.Unit2Preset, costs.Unit2Cost);
    update(*Unit3SpawnButton_, units.Unit03Unlocked, *units.Unit3Preset, costs.Unit3Cost);
}

void PlayUIController::UpdateHeroButton(LevelWorld& levelWorld) {
    if (!HeroSpawnButton_) return;
    const auto& units = levelWorld.GameMode()->PlayerUnits();
    HeroSpawnButton_->GetObject().SetActive(units.HeroUnlocked);
    // A locked hero stays hidden and needs no preset. An unlocked one without a preset leaves the
    // button as it was.
    if (!units.HeroUnlocked || !units.HeroPreset) return;
    // A dungeon shows the buttons before its start and again at it. She may have been sent in between.
    if (levelWorld.UnitsSpawnedCounter().contains(UnitType::Hero)) return;
    HeroSpawnButton_->SetUnitDefinition(units.HeroPreset->GetUnitDefinition());
    HeroSpawnButton_->Initialize(&levelWorld);
}

// With a campaign gain of 4 this is 4 + 16 = 20. It is worked out on each call, so a label written
// earlier shows the new amount only after the next UpdateButtons.
int PlayUIController::GetExtraFoodAmount() {
    return CurrentCampaign().CurrentExtraFoodGain() + BaseExtraFood;
}

void PlayUIController::HandleFoodVideoWatched() {
    // Read once, so that the food paid out and the amount counted below are the same even if the
    // payout changes the campaign.
    const int amount = GetExtraFoodAmount();
    CurrentCampaign().AddResourceCurrency(amount);
    // Adds up over several videos: two of 20 raise the counter by 40. Nothing in this class sets
    // it back.
    ResourcesForAdMatchCounter_->SetValue(ResourcesForAdMatchCounter_->GetValue() + amount);
}

void PlayUIController::HandleTutorialHandEvent(SpawnUnitTutorialEvent event) {
    ShowTutorialHand(event.Enabled);
}

// Neither what the hand points to nor food is of any use now.
void PlayUIController::HandleBattleEnded(EventBattleEnded) {
    ShowTutorialHand(false);
    ExtraFoodVideoButton_->IsDisabled(true);
}

// Both the tutorial event and the end of the battle come through here, so the check for a view
// without a hand is needed in one place only.
void PlayUIController::ShowTutorialHand(bool isShown) {
    if (TutorialHandSpawnUnit_) TutorialHandSpawnUnit_->SetActive(isShown);
}

} // namespace Entities
