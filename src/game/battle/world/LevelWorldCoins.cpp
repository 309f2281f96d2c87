// How the LevelWorld pays. Coins are in its wallet as soon as they drop, and on the counter once they have flown there.
// They wait and fly in real time, also during a pause and after the end.

#include "engine/canvas/Canvas.h"
#include "engine/rendering/Camera.h"
#include "engine/tween/Shortcuts.h"
#include "framework/core/game/AGame.h"
#include "framework/core/pools/PooledObjects.h"
#include "framework/currency/wallets/Wallet.h"
#include "framework/utils/random/IRandom.h"
#include "game/battle/units/stats/EnemyUnitPreset.h"
#include "game/battle/world/ABaseGameMode.h"
#include "game/battle/world/BattleEvents.h"
#include "game/battle/world/CoinClickHandler.h"
#include "game/battle/world/LevelWorld.h"
#include "game/common/sound/SoundManager.h"

namespace Entities {
namespace {

// Size handed to both pools, the dropped coins and the collect effects.
constexpr int PoolSize = 5;
// Coins from the base land up to 0.25 to either side of it and a little above, so several hits do
// not stack their coins on one point.
constexpr float BaseCoinSpread = 0.25f;
constexpr float CoinWaitSeconds = 3;
constexpr float CoinFlightSeconds = 0.5f;
constexpr float CollectEffectSeconds = 1;

Ref<PooledObjects> CreatePool(std::string_view id, const Ref<SceneObject>& original, Transform& parent) {
    const auto pool = New<PooledObjects>();
    pool->Initialize(std::string(id), original, PoolSize, false, &parent);
    return pool;
}

} // namespace

// Makes the wallet and both pools, which the paying methods use without a null check, so it has to
// run before the first kill or base hit. The counter may be null; coins then fly to the screen's
// origin.
void LevelWorld::InitializeCoins(Ref<Transform> coinsCounter) {
    levelWallet_ = New<Wallet>("LevelWallet", New<BaseWalletData>());
    coinsCounter_ = std::move(coinsCounter);
    coinCollectFXPool_ = CreatePool(COIN_COLLECT_FX_POOL_ID, CoinCollectFXTembrel_, GetTransform());
    coinDropPool_ = CreatePool(COIN_DROP_POOL_ID, CoinDropTembrel_, GetTransform());
}

std::optional<int> LevelWorld::CollectedCoins() const {
    if (!levelWallet_->ContainsPocketForCurrency(CoinsCurrencyDefinition_)) return std::nullopt;
    return levelWallet_->GetCurrencyPocket<int>(CoinsCurrencyDefinition_)->Value();
}

// A target without an EnemyUnitPreset, such as one of the player's units, pays nothing. The drop
// comes first because it stores the coins, so a listener of the earned event already finds them in
// the wallet.
void LevelWorld::PayForKill(IAttackTarget& enemy) {
    const auto preset = enemy.GetAttackTargetPreset().As<EnemyUnitPreset>();
    if (!preset || !gameMode_->ShouldEnemiesDropCoins()) return;
    SpawnCoinDrop(enemy.GetPosition(), preset->KillReward());
    AddCoinsInternal(preset->KillReward());
}

// Here the event goes out before the coins are stored, so its listeners see the wallet without
// this reward. The damage is rounded to whole points first: a hit of 2.5 pays for 2.
void LevelWorld::PayForBaseDamage(IAttackTarget& base, float change) {
    const auto preset = base.GetAttackTargetPreset().As<EnemyBasePreset>();
    if (!preset) return;
    const int reward = preset->GetRewardForHitPointDamage(Numbers::RoundToInt(std::abs(change)));
    AddCoinsInternal(reward);
    const Vector3 offset{random_->NextFloat(-BaseCoinSpread, BaseCoinSpread), random_->NextFloat(BaseCoinSpread), 0};
    SpawnCoinDrop(base.GetPosition() + offset, reward);
}

// Announces the coins and adds to the battle's total, but leaves the wallet alone; SpawnCoinDrop
// fills that. The sum is made in 64 bits and then clamped, so 2147483600 plus 100 stays at
// 2147483647 and does not wrap to a negative number.
void LevelWorld::AddCoinsInternal(int amount) {
    AGame::GlobalEventAggregator()->Trigger(EarnedCoinsInLevelEvent{.Amount = amount});
    currencyInLevelGained_ = Numbers::SaturateToInt(std::int64_t{currencyInLevelGained_} + amount);
}

// Raises the stored value at once and leaves the displayed one behind. The returned entry is what
// later brings the display up to date, so the coin has to carry it to the counter.
CurrencyPocketChangeEntry<int> LevelWorld::AddCoinsCurrency(int amount) {
    return levelWallet_->AddCurrencySilent(CoinsCurrencyDefinition_, amount, DirtyFlag::Manual);
}

void LevelWorld::SpawnCoinDrop(Vector3 position, int reward) {
    const auto coin = coinDropPool_->TakeOut(position)->GetComponentInChildren<CoinClickHandler>();
    SoundManager::Play(std::string(COIN_SOUND));
    if (!coin) return;

    coin->CoinChangeEntry(AddCoinsCurrency(reward));
    // The flight moves the coin itself and not the pooled parent, so a reused coin would still be
    // off at the counter without this reset.
    coin->GetTransform().LocalPosition({});
    // The wait runs on the coin, which lets a click stop it with StopAllRoutines.
    coin->StartRoutine(CoinLifeCycle(coin));
    // A pooled coin can still hold the binding from its last use; a second one would handle each
    // click twice.
    coin->CoinClickedAction().AddUnique(Bind<&LevelWorld::OnCoinClicked>(this));
}

Routine LevelWorld::CoinLifeCycle(Ref<CoinClickHandler> coin) {
    co_await Wait::RealSeconds(CoinWaitSeconds);
    FlyToCounter(*coin);
}

void LevelWorld::OnCoinClicked(CoinClickHandler& coin) {
    // Runs on the world, so stopping the coin's routines on the next line does not cut the effect
    // short.
    StartRoutine(ShowCollectEffect(coin.GetTransform().Position()));
    coin.StopAllRoutines();
    FlyToCounter(coin);
}

Routine LevelWorld::ShowCollectEffect(Vector3 position) {
    const Ref<SceneObject> effect = coinCollectFXPool_->TakeOut(position);
    co_await Wait::RealSeconds(CollectEffectSeconds);
    coinCollectFXPool_->Recycle(effect);
}

// A second flight takes the place of the first, so the coin arrives once.
void LevelWorld::FlyToCounter(CoinClickHandler& coin) {
    const Ref<Camera> camera = Camera::Main();
    if (!camera) return;

    Transform& transform = coin.GetTransform();
    // The counter gives a point on the screen without depth. Taking the coin's own depth keeps the
    // flight at the coin's distance from the camera.
    const float depth = camera->WorldToScreenPoint(transform.Position()).z;
    Tweens::Kill(&transform);
    // The captured references keep the world and the coin alive until the flight is over.
    Tweens::Move(transform, camera->ScreenToWorldPoint({CounterScreenPoint(), depth}), CoinFlightSeconds)
        .Eased(Ease::InOutQuad)
        .Unscaled()
        .OnComplete([world = Ref(this), coin = Ref(&coin)] { world->OnCoinArrived(*coin); });
}

// The counter is seen through its canvas's camera, whose space is not the world's.
Vector2 LevelWorld::CounterScreenPoint() const {
    if (!coinsCounter_) return {};
    const auto canvas = coinsCounter_->GetComponentInParent<Canvas>(Search::IncludeInactive);
    const Ref<Camera> camera = canvas ? canvas->WorldCamera() : Camera::Main();
    // With no camera to project through, the counter's position is taken as a screen point as it
    // stands.
    return (camera ? camera->WorldToScreenPoint(coinsCounter_->Position()) : coinsCounter_->Position()).XY();
}

void LevelWorld::OnCoinArrived(CoinClickHandler& coin) {
    // The entry is applied before the coin goes back, since a recycled coin may be taken out again
    // and given a new entry.
    coin.CoinChangeEntry().ApplyToDisplayValue();
    RecycleCoin(coin.Parent());
}

void LevelWorld::RecycleCoin(const Ref<SceneObject>& coin) {
    coinDropPool_->Recycle(coin);
}

} // namespace Entities
