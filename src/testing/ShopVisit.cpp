/*
 * Starts the game in a chosen age and shops in it by tapping, while balances and badge counts go
 * straight through the services and assets. The constructor stops before the boot scene, so that
 * replaced assets are in place when the game starts, and sets the age once loading has finished.
 * BuyFromStore taps a card, accepts the store's sheet and closes what opens afterwards.
 */
#include "testing/ShopVisit.h"

#include "engine/widgets/ScrollView.h"
#include "framework/currency/global/ICurrencyManager.h"
#include "framework/ui/badges/GlobalNotificationHolder.h"
#include "framework/ui/scrolling/AutoScroller.h"
#include "framework/view/windows/WindowManager.h"
#include "game/battle/campaign/ProgressManager.h"
#include "testing/Gestures.h"

namespace Entities {
namespace {

// The currency must be one that is counted in whole numbers, as the pocket is cast to that type.
Ref<ACurrencyPocket<int>> ShopVisitPocket(const std::string& currency) {
    return FindGlobalPocket(Assets::Load<ABaseCurrencyDefinition>("currencies/" + currency)).As<ACurrencyPocket<int>>();
}

} // namespace

ShopVisit::ShopVisit(int age, const std::function<void()>& defineAssets) : BootedGame(Until::BeforeTheBootScene) {
    if (defineAssets) defineAssets();
    Start();
    FinishLoading();
    CurrentCampaign().CurrentPlayerAgeIndex(age);
    RunSeconds(0.5);
}

void ShopVisit::TapCard(std::string_view path, double seconds) {
    const Vector3 aboveTheCard = WaitFor(path)->GetTransform().TransformPoint({0, 300, 0});
    ComponentOf<AutoScroller>("ShopPanel")->ScrollTo(aboveTheCard, ScrollPace::Immediate);
    RunFrames();
    const std::string price = Format("{0}/Buy", path);
    TapAndWait(Find(price) ? price : path, seconds);
}

void ShopVisit::BuyFromStore(std::string_view path) {
    TapCard(path, 0.7);
    TapAndWait("StoreSheet/Accept", 0.7);
    CloseWindows();
}

void ShopVisit::CloseWindows() {
    // Each round waits before it looks, so that a claim window that follows another has time to
    // open before the list is taken for empty.
    const bool haveClosed = RunUntil([this] {
        RunSeconds(0.4);
        if (AGame::Service<WindowManager>()->OpenedWindows().empty()) return true;
        PressBackKey(*this);
        return false;
    });
    if (!haveClosed) throw TimeoutException("A window doesn't close.");
}

int ShopVisit::Balance(const std::string& currency) {
    return ShopVisitPocket(currency)->Value();
}

void ShopVisit::Balance(const std::string& currency, int amount) {
    AGame::Service<ICurrencyManager>()->SetCurrency(ShopVisitPocket(currency)->Definition(), amount);
}

int ShopVisit::Dots(const std::string& holder) {
    return Assets::Load<GlobalNotificationHolder>("badges/shop/" + holder)->TotalNotificationsCount();
}

} // namespace Entities
