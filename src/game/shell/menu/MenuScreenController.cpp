/*
 * Runs the main screen from the menu through a battle and back. View events start the battle or
 * change the enemy; EndGame records the result, and ReturnToMenu, at once or when the after-level
 * window closes, builds the next world. Progress is kept in the campaign and not here: a result is
 * written there first, and the next battle, the arrows and the labels are then read back from it.
 * The finished world has to be asked for its result before BuildNextBattle replaces it.
 */
#include "game/shell/menu/MenuScreenController.h"

#include "engine/reflection/Describe.h"
#include "engine/rendering/PicturesAhead.h"
#include "engine/text/Text.h"
#include "engine/text/TextBinder.h"
#include "framework/data/logic/ICondition.h"
#include "framework/liveops/quests/AQuestCategoryDefinition.h"
#include "framework/persistence/variables/PersistentVariables.h"
#include "framework/rating/IRateAppManager.h"
#include "framework/rewards/currency/CurrencyRewardInstances.h"
#include "framework/rewards/currency/CurrencyRewardsExtensionMethods.h"
#include "framework/view/windows/WindowDefinition.h"
#include "framework/view/windows/WindowManager.h"
#include "game/battle/campaign/ProgressManager.h"
#include "game/battle/world/BaseDefinition.h"
#include "game/battle/world/ClassicGameMode.h"
#include "game/battle/world/LevelWorld.h"
#include "game/battle/world/TimeScale.h"
#include "game/common/sound/SoundManager.h"
#include "game/progression/quests/view/QuestCategoryDisplays.h"
#include "game/progression/share/ShareGameManager.h"
#include "game/shell/menu/MenuButtons.h"
#include "game/shop/adverts/placements/MonetizationManager.h"
#include "game/shop/claiming/ClaimMetaData.h"

namespace Entities {
namespace {

// What the campaign's rewards pay.
constexpr int SkillCurrencyPerAge = 9;
constexpr int SkillCurrencyPerTimeline = 54;

int LastAgeIndex() {
    return CurrentCampaign().CurrentTimeline()->AgeCount() - 1;
}

// Beating the last age unlocks one more than there are, which stands for the way to the next timeline.
int HighestEnemyAgeIndex() {
    // If the last age has index 5, beating it unlocks 6, which is cut back to 5 here because no
    // enemy stands behind it.
    return Math::Clamp(CurrentCampaign().CurrentUnlockedEnemyAgeIndex(), 0, LastAgeIndex());
}

// Only a win over the newest unlocked enemy unlocks another; a win over an earlier one just moves
// the selection on. With a last index of 5, beating 5 for the first time unlocks 6 and leaves 5
// selected, and beating it again changes nothing.
void AdvanceEnemyAge() {
    const int beaten = CurrentCampaign().CurrentSelectedEnemyAgeIndex();
    if (beaten == CurrentCampaign().CurrentUnlockedEnemyAgeIndex())
        CurrentCampaign().CurrentUnlockedEnemyAgeIndex(beaten + 1);
    if (beaten < LastAgeIndex()) CurrentCampaign().CurrentSelectedEnemyAgeIndex(beaten + 1);
}

// False without a claimer or if the claim fails, so that the caller can keep the debt open.
bool TryGrant(const CurrencyRef& currency, int amount) {
    const auto claimer = AGame::Service<IGlobalRewardClaimer>();
    const auto reward = CurrencyRewardsExtensionMethods::CreateCurrencyRewardInstance(currency, amount);
    return claimer && claimer->TryClaim(reward, New<OpenWindowClaimMetaData>(ClaimWindowBehavior::ShowOnlySummary),
                                        ClaimRule::AllOrNothing);
}

// One request at a time: to rate the game, or else to share it.
void AskForFavour() {
    const auto rating = AGame::Service<IRateAppManager>();
    if (rating && rating->TryShowRateAppWindow()) return;
    if (const auto sharing = AGame::Service<ShareGameManager>()) sharing->TryShowShareGameWindowAfterLevel();
}

void Count(const Ref<PersistentIntVariable>& counter) {
    if (counter) counter->SetValue(counter->GetValue() + 1, DirtyFlag::OnApplicationPause);
}

} // namespace

REGISTER_TYPE(MenuScreenController);

void MenuScreenController::Describe(TypeBuilder<MenuScreenController>& type) {
    type.Base<ABattleScreenController>();
    type.Field("MenuUI", &MenuScreenController::MenuUI_).Required();
    type.Field("EnemyAgeSelector", &MenuScreenController::EnemyAgeSelector_).Required();
    type.Field("QuestDisplayController", &MenuScreenController::QuestDisplayController_).Required();
    type.Field("SkillCurrency", &MenuScreenController::SkillCurrency_);
    type.Field("SkillCatchUpDoneVariable", &MenuScreenController::SkillCatchUpDoneVariable_).Required();
    type.Field("BattleNumber", &MenuScreenController::BattleNumber_);
    type.Field("PlayerAgeTitle", &MenuScreenController::PlayerAgeTitle_);
    type.Field("EnemyAgeTitle", &MenuScreenController::EnemyAgeTitle_);
    type.Field("GamesWonVariable", &MenuScreenController::GamesWonVariable_);
    type.Field("GamesLostVariable", &MenuScreenController::GamesLostVariable_);
    type.Field("GamesPlayedVariable", &MenuScreenController::GamesPlayedVariable_);
    type.Field("GamesFoughtVariable", &MenuScreenController::GamesFoughtVariable_);
    type.Field("UpgradesTutorialCondition", &MenuScreenController::UpgradesTutorialCondition_);
    type.Field("UpgradesTutorialWindow", &MenuScreenController::UpgradesTutorialWindow_);
}

void MenuScreenController::OnCreate() {
    ABattleScreenController::OnCreate();
    QuestDisplayController_->CategoryDefinition().QuestRewardClaimedSignal().AddListener(
        Bind<&MenuScreenController::OnQuestRewardClaimedHandler>(this));
    // Whatever pauses the game also pauses the drums. Outside a battle there is no loop to pause,
    // and PauseDrums does nothing.
    TimeScale::SignalPauseStateChanged().AddListener(Bind<&MenuScreenController::PauseDrums>(this));
}

void MenuScreenController::PrepareScreen(std::span<const Any> paramList) {
    ABattleScreenController::PrepareScreen(paramList);
    ShowMenu();
    BuildNextBattle();
    UpdateQuests();
    CatchUpOnSkillCurrency();
}

void MenuScreenController::HandleGameEvent(std::string_view eventID, const Any& param, bool& stopPropagation) {
    if (eventID == MenuEvents::StartGame)
        StartGame();
    else if (eventID == MenuEvents::DecreaseEnemyAge)
        ChangeEnemyAge(-1);
    else if (eventID == MenuEvents::IncreaseEnemyAge)
        ChangeEnemyAge(1);
    else
        return ABattleScreenController::HandleGameEvent(eventID, param, stopPropagation);
    // Reached only for the three events handled above. For others the base class decides whether
    // they travel on.
    stopPropagation = true;
}

void MenuScreenController::ShowMenu() {
    MenuUI_->SetActive(true);
    HideControls();
}

void MenuScreenController::BuildNextBattle() {
    // Reads the campaign's current indices, so a new selection or result has to be stored before
    // this is called.
    BuildWorld(ClassicGameMode::GetModeForTimeline(CurrentCampaign().CurrentTimelineIndex(),
                                                   CurrentCampaign().CurrentPlayerAgeIndex(),
                                                   CurrentCampaign().CurrentSelectedEnemyAgeIndex()));
    UpdateEnemyAgeSelector();
    UpdateLabels();
}

void MenuScreenController::UpdateEnemyAgeSelector() {
    const int selected = CurrentCampaign().CurrentSelectedEnemyAgeIndex();
    const int highest = HighestEnemyAgeIndex();
    const auto arrow = [&](bool leadsOn) {
        using enum EnemyAgeSelector::ButtonState;
        // With a single enemy there is nothing to choose, and both arrows are disabled. Otherwise
        // the arrow at an end is only noninteractive: with 3 as the highest and 3 selected, the
        // left is enabled and the right is not.
        if (highest == 0) return Disabled;
        return leadsOn ? Enabled : Noninteractive;
    };
    EnemyAgeSelector_->SetLeftInteractive(arrow(selected > 0));
    EnemyAgeSelector_->SetRightInteractive(arrow(selected < highest));
}

void MenuScreenController::UpdateLabels() {
    if (BattleNumber_) BattleNumber_->Content(ToText(CurrentCampaign().CurrentSelectedEnemyAgeIndex() + 1));
    if (PlayerAgeTitle_) PlayerAgeTitle_->StringReference(CurrentCampaign().CurrentPlayerAge()->LocalizedTitle());
    if (EnemyAgeTitle_) EnemyAgeTitle_->StringReference(CurrentCampaign().CurrentEnemyAge()->LocalizedTitle());
}

void MenuScreenController::ChangeEnemyAge(int offset) {
    const int selected = CurrentCampaign().CurrentSelectedEnemyAgeIndex();
    const int next = Math::Clamp(selected + offset, 0, HighestEnemyAgeIndex());
    // At either end the clamp gives back the same enemy, and the world need not be built again.
    if (next == selected) return;
    CurrentCampaign().CurrentSelectedEnemyAgeIndex(next);
    BuildNextBattle();
}

void MenuScreenController::UpdateQuests() {
    QuestDisplayController_->CategoryDefinition().ReRunQuestGeneration(QuestClearingStrategy::ClearClaimed);
    QuestDisplayController_->Initialize();
}

// A save from before there were skills has left ages behind without being paid for them.
void MenuScreenController::CatchUpOnSkillCurrency() {
    // Without a ProgressManager the flag stays unset, so a later call can still settle the debt.
    if (SkillCatchUpDoneVariable_->GetValue() || !AGame::Service<ProgressManager>()) return;
    // In timeline 2 at age 3, this owes 2 * 54 + 3 * 9 = 135.
    const int owed = CurrentCampaign().CurrentTimelineIndex() * SkillCurrencyPerTimeline +
                     CurrentCampaign().CurrentPlayerAgeIndex() * SkillCurrencyPerAge;
    // A failed grant leaves the flag unset and is tried again the next time the screen is
    // prepared. If nothing is owed, the flag is set at once, so that ages left later are not paid
    // for here as well.
    if (owed > 0 && !TryGrant(SkillCurrency_, owed)) return;
    // If this flag were lost, the same sum would be paid again.
    SkillCatchUpDoneVariable_->SetValue(true, DirtyFlag::OnEndOfFrame);
}

void MenuScreenController::StartGame() {
    // The event has no effect while the screen is not active.
    if (!IsActive()) return;
    StartBattle();
    ResetSkills();
    MenuUI_->SetActive(false);
    UpdateQuests();
    SoundManager::Play("BattleStart");
    // The handle has to be stored before PauseDrums is called, which does nothing without it.
    playingBattleDrumsLoop_ = SoundManager::Play("BattleDrums");
    // A window may have opened together with the battle.
    PauseDrums(TimeScale::IsPaused());
}

void MenuScreenController::GiveUp() {
    // Only tells the world; counting the result and the way back to the menu belong to EndGame.
    World().Surrender();
}

void MenuScreenController::PauseDrums(bool pause) {
    const Ref<SoundManager> sound = AGame::Service<SoundManager>();
    if (sound && playingBattleDrumsLoop_) sound->GetSoundEffectPlayer().PauseSound(pause, *playingBattleDrumsLoop_);
}

void MenuScreenController::StopDrums() {
    const Ref<SoundManager> sound = AGame::Service<SoundManager>();
    if (sound && playingBattleDrumsLoop_) sound->GetSoundEffectPlayer().StopSound(*playingBattleDrumsLoop_);
    // Without the handle, later pause changes no longer reach the stopped sound, and a second call
    // does nothing.
    playingBattleDrumsLoop_.reset();
}

void MenuScreenController::EndGame() {
    World().SetGameEnded();
    StopDrums();
    RecordResult();
    // Follows StopDrums, so this pause finds no drums to hold. ReturnToMenu lifts it on both ways
    // out of here.
    TimeScale::IsPausedByAfterLevelWindow(true);
    // A world without a coin count is treated like one with no coins: there is nothing to claim,
    // so no window opens.
    if (World().CollectedCoins().value_or(0) < 1) return ReturnToMenu();
    OpenAfterLevelWindow()->OnClosing().Add(Bind<&MenuScreenController::HandleAfterLevelWindowClosing>(this));
}

void MenuScreenController::RecordResult() {
    const int winner = World().WinningTeam();
    // Has to come before the next enemy is read. After a win that is the newly selected one,
    // otherwise the same as before.
    if (winner == Teams::Player) AdvanceEnemyAge();
    const AgeDefinition& nextEnemy = *CurrentCampaign().CurrentEnemyAge();
    PicturesAhead::PrepareFor({nextEnemy.SceneBackground(), nextEnemy.BaseDefinition()->GraphicTembrel()});
    Count(GamesPlayedVariable_);
    // A battle given up while both gates stand counts as played, but not as fought.
    if (World().PlayerBaseHP() <= 0 || World().EnemyBaseHP() <= 0) Count(GamesFoughtVariable_);
    if (winner == Teams::Player) Count(GamesWonVariable_);
    if (winner == Teams::Enemy) Count(GamesLostVariable_);
}

void MenuScreenController::HandleAfterLevelWindowClosing(const Ref<WindowDetail>& window,
                                                         const Ref<WindowReturnData>&) {
    window->OnClosing().Remove(Bind<&MenuScreenController::HandleAfterLevelWindowClosing>(this));
    ReturnToMenu();
}

void MenuScreenController::ReturnToMenu() {
    if (const auto monetization = AGame::Service<MonetizationManager>())
        monetization->ShowBannerIfPossible(BannerPosition::Bottom);
    // Asks the finished world for its winner, so it has to come before BuildNextBattle.
    if (World().WinningTeam() == Teams::Player) AskForFavour();
    BuildNextBattle();
    // Lifted only once the new world has taken the place of the finished one.
    TimeScale::IsPausedByAfterLevelWindow(false);
    ShowMenu();
    if (UpgradesTutorialCondition_ && UpgradesTutorialWindow_ && UpgradesTutorialCondition_->Evaluate())
        AGame::Service<WindowManager>()->OpenWindowOnRoot(UpgradesTutorialWindow_);
}

} // namespace Entities
