// The debug commands that show what no button of the game leads to yet.

#include "engine/app/DebugCommands.h"
#include "engine/widgets/Button.h"
#include "framework/ads/IAds.h"
#include "framework/core/game/GameRebootUtility.h"
#include "framework/view/windows/WindowManager.h"
#include "framework/view/windows/components/ClickLimiter.h"
#include "framework/view/windows/dialogs/DialogSetup.h"
#include "game/battle/campaign/ProgressManager.h"
#include "game/common/views/ViewExtensions.h"
#include "game/shell/overlays/LoadingOverlay.h"
#include "game/shell/overlays/TweenAnimationTransitionOverlay.h"
#include "game/shop/claiming/GlobalRewardClaimer.h"
#include "game/shop/rewards/ChestReward.h"

namespace Entities {
namespace {

// Counted from the start of the showing, so the time an overlay takes to appear is part of it.
constexpr float SecondsOfAnOverlay = 2;

void OpenWindow(const std::string& id, const Any& context = {}) {
    AGame::Service<WindowManager>()->OpenWindowOnRoot(Assets::Load<WindowDefinition>(id), context);
}

// One command serves both kinds of question: the type of the loaded asset picks the window, and
// the asset itself goes along as the context.
void Ask(const std::string& id) {
    const Ref<DataAsset> setup = Assets::Load<DataAsset>(id);
    OpenWindow(setup.As<IDialogSetup>() ? "windows/dialog" : "windows/confirmation", setup);
}

void GiveChest(const std::string& id) {
    AGame::Service<GlobalRewardClaimer>()->TryClaim(New<ChestRewardInstance>(Assets::Load<ChestDefinition>(id)));
}

// The name must match exactly. If several buttons share it, all of them are allowed.
void LimitTapsTo(const std::string& name) {
    std::vector<Ref<Component>> allowed;
    for (const Ref<Button>& button : Scene::FindAllComponents<Button>())
        if (button->Name() == name) allowed.push_back(button);
    // With no match the list is empty, and the command ends in an error instead of leaving a game
    // that takes no taps.
    if (!ClickLimiter::CreateNew(allowed)) throw ArgumentException(Format("No button is called '{0}'.", name));
}

Routine HoldWaitingOverlay(Ref<LoadingOverlay> overlay) {
    overlay->CurrentState(true);
    // Real seconds, so that the overlay also goes away while the game is paused.
    co_await Wait::RealSeconds(SecondsOfAnOverlay);
    overlay->CurrentState(false);
}

Routine HoldTravelOverlay(Ref<ViewExtensions> views) {
    // Goes through the view's own pair of calls and not through the overlay, so what is shown is
    // what a travel shows. Each call to show needs its call to hide.
    views->ShowLoadingOverlay();
    co_await Wait::RealSeconds(SecondsOfAnOverlay);
    views->HideLoadingOverlay();
}

Routine HoldGates(Ref<TweenAnimationTransitionOverlay> gates) {
    // The hold doesn't wait for this storyboard; the opening starts two seconds after the closing
    // has started.
    gates->AnimateIn().Play();
    co_await Wait::RealSeconds(SecondsOfAnOverlay);
    gates->AnimateOut().Play();
}

// On the game manager, because an overlay's own object may be inactive.
template <class Overlay> void Show(Routine (*hold)(Ref<Overlay>)) {
    // The service is looked up when the command runs, so it is the one of the current boot and not
    // of an earlier one.
    AGame::Instance()->StartRoutine(hold(AGame::Service<Overlay>()));
}

// The menu reads its place once, so the game starts again.
void PrepareBattle(const std::string& place) {
    int timeline = 0, age = 0, foodLevel = 0;
    // sscanf returns how many numbers it has read: 0,3,45 gives 3, while 0,3 gives 2 and is
    // refused before anything in the campaign has changed.
    if (std::sscanf(place.c_str(), "%d,%d,%d", &timeline, &age, &foodLevel) != 3)
        throw ArgumentException("A battle needs a timeline, an age and a food level, such as 0,3,45.");
    GameplayPreset& campaign = CurrentCampaign();
    campaign.CurrentTimelineIndex(timeline);
    campaign.CurrentPlayerAgeIndex(age);
    // The enemy's age follows the player's, both as the furthest one unlocked and as the one
    // selected, so 0,3,45 sets up age 3 against age 3.
    campaign.CurrentUnlockedEnemyAgeIndex(age);
    campaign.CurrentSelectedEnemyAgeIndex(age);
    campaign.IsUnit2Unlocked(true);
    campaign.IsUnit3Unlocked(true);
    campaign.CurrentProductionLevel(foodLevel);
    // Has to come last, so that the new start finds all the values above.
    GameRebootUtility::Reboot();
}

} // namespace

// Wrapped in a lambda, because a default argument isn't part of a function's type and OpenWindow
// itself would still want two arguments.
DEBUG_COMMAND("window:ID", "open a window, such as windows/timeline", [](const std::string& id) { OpenWindow(id); });
DEBUG_COMMAND("ask:ID", "ask a question, such as dialogs/quit or dialogs/choice", Ask);
DEBUG_COMMAND("chest:ID", "open a chest, such as chests/kinds/royal", GiveChest);
DEBUG_COMMAND("age:INDEX", "put the player into that age, from 0, with all that it opens",
              [](const std::string& index) { CurrentCampaign().CurrentPlayerAgeIndex(std::stoi(index)); });
// Sets the count and doesn't add to it: battles:5 given twice leaves it at 5.
DEBUG_COMMAND("battles:N", "count so many battles as played, with all that this opens",
              [](const std::string& count) { CurrentCampaign().GamesPlayedCount(std::stoi(count)); });
DEBUG_COMMAND("no-adverts", "take the banner and the interstitials away, as their offer does",
              [] { AGame::Service<IAds>()->HasRemoveAds(true); });
DEBUG_COMMAND("battle:TIMELINE,AGE,FOOD", "start again there, both from 0, with all units and that food level",
              PrepareBattle);
DEBUG_COMMAND("error:TEXT", "open the error window",
              [](const std::string& text) { AGame::Service<WindowManager>()->OpenErrorWindow(text); });
DEBUG_COMMAND("limit-taps:NAME", "swallow all taps until the button of that name, such as Settings, gets one",
              LimitTapsTo);
// Show deduces which service to fetch from the parameter of the routine it is given.
DEBUG_COMMAND("overlay-waiting", "show the hourglass for a moment", [] { Show(HoldWaitingOverlay); });
DEBUG_COMMAND("overlay-travel", "show the cover of a travel for a moment", [] { Show(HoldTravelOverlay); });
DEBUG_COMMAND("overlay-gates", "close the gates over the game for a moment", [] { Show(HoldGates); });
DEBUG_COMMAND("reboot", "start the game again inside the running program", GameRebootUtility::Reboot);

} // namespace Entities
