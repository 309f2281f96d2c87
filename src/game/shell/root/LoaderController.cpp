/*
 * Does the game's share of the last loading steps, each time after the base class has done its
 * own. OnLoadEnding keeps the books on starts and versions, and OnLoadCompleted then announces the
 * finished load and turns to the banner and the store. Listeners of EventLoadCompleted therefore
 * already find the new start count.
 */
#include "game/shell/root/LoaderController.h"

#include "engine/base/Numbers.h"
#include "engine/reflection/Describe.h"
#include "framework/core/versions/GameVersion.h"
#include "framework/purchasing/IPurchasingManager.h"
#include "framework/utils/logging/Debug.h"
#include "framework/utils/platform/FrameRateSetter.h"
#include "game/common/Game.h"
#include "game/common/GameEvents.h"
#include "game/shop/adverts/placements/MonetizationManager.h"

namespace Entities {
namespace {

constexpr int FramesPerSecond = 60;

// This starts a store that didn't start with its load item. One that did only notes the call.
void InitializePurchasing() {
    // The error doesn't end the function: the call below is still chained to the service.
    if (!AGame::Service<IPurchasingManager>()) Debug::LogError("[LoaderController]: Initialize purchasing failed");
    AGame::WhenService<IPurchasingManager>()->Then(
        [](Ref<IPurchasingManager> purchasing) { purchasing->InitializePurchasing(); });
}

} // namespace

REGISTER_TYPE(LoaderController);

void LoaderController::OnCreate() {
    BaseLoaderController::OnCreate();
    FrameRateSetter::ApplySavedFps();
}

Task<> LoaderController::OnLoadEnding() {
    co_await BaseLoaderController::OnLoadEnding();
    // The count must be read before it is raised. On the first start it is 0, so the event goes
    // out and 1 is stored; on the third it is 2, and 3 is stored without an event.
    if (Game::AppOpenCount() == 0) AGame::GlobalEventAggregator()->Trigger(EventFirstAppOpen{});
    Game::AppOpenCount(Game::AppOpenCount() + 1);
    Game::TryRegisterPlayedVersion(Game::Instance()->GameVersion()->Version());
}

void LoaderController::OnLoadCompleted() {
    BaseLoaderController::OnLoadCompleted();
    if (FrameRateSetter::GetDefaultSavedFPSValue() != FramesPerSecond) FrameRateSetter::SetTargetFps(FramesPerSecond);
    // A missing load time is sent as 0.
    AGame::GlobalEventAggregator()->Trigger(
        EventLoadCompleted{.LoadingTime = Numbers::TruncateToInt(LoadTime().value_or(0))});
    if (const auto monetization = AGame::Service<MonetizationManager>())
        monetization->ShowBannerIfPossible(BannerPosition::Bottom);
    InitializePurchasing();
}

} // namespace Entities
