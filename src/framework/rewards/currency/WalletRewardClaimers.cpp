/*
 * A claim checks the reward, finds the wallet if there is none yet, pays through Grant or
 * GrantSilently, and marks the reward as claimed. A silent payment yields a display update that
 * goes to the reward, to the listeners of the event and, for real wallets, into the claim's
 * context. The subclasses differ in where the wallet comes from, or in replacing the two grants so
 * that only the display moves.
 */
#include "framework/rewards/currency/WalletRewardClaimers.h"

#include "engine/reflection/Describe.h"
#include "framework/core/game/AGame.h"
#include "framework/currency/global/ICurrencyManager.h"
#include "framework/currency/wallets/Wallet.h"
#include "framework/rewards/currency/DisplayValueContextPart.h"

namespace Qorv {

REGISTER_TYPE(AWalletRewardClaimer);
REGISTER_TYPE(GlobalWalletRewardClaimer);
REGISTER_TYPE(CustomWalletRewardClaimer);

UpdatedCurrencyCollector::UpdatedCurrencyCollector(const Ref<IClaimCurrencyRewardUpdateValue>& target)
    : target_(target) {
    // Weak, so that the subscription alone doesn't keep the collector alive. The collector in turn
    // holds its target.
    target_->OnSilentClaimEvent().Add(Bind<&UpdatedCurrencyCollector::Collect>(this).Weak());
}

// Calling it twice is harmless, as the target is cleared the first time. The gathered updates go
// too, so read them before.
void UpdatedCurrencyCollector::Dispose() {
    if (target_) target_->OnSilentClaimEvent().Remove(Bind<&UpdatedCurrencyCollector::Collect>(this));
    target_ = nullptr;
    updatedCurrencies_.clear();
}

void UpdatedCurrencyCollector::Collect(IClaimCurrencyRewardUpdateValue&,
                                       const Ref<IUpdateCurrencyDisplayValue>& update) {
    updatedCurrencies_.push_back(update);
}

void AWalletRewardClaimer::Describe(TypeBuilder<AWalletRewardClaimer>& type) {
    type.Base<ARewardClaimer<>>();
    type.Implements<IClaimCurrencyRewardUpdateValue>();
    type.Field("ClaimSilently", &AWalletRewardClaimer::ClaimSilently);
}

AWalletRewardClaimer::AWalletRewardClaimer(Ref<Wallet> targetWallet, bool claimSilently)
    : ClaimSilently(claimSilently), targetWallet_(std::move(targetWallet)) {
    // Only this constructor insists on a wallet. The default one leaves it null, to be found by
    // Initialize.
    if (!targetWallet_) throw ArgumentNullException("targetWallet");
}

bool AWalletRewardClaimer::IsFullyClaimable(const Ref<IRewardInstance>& reward) {
    Ref<ICurrencyRewardInstance> currency;
    // The disposed check comes first, since Initialize below would otherwise fetch a wallet again
    // for a claimer that had let go of its own.
    if (isDisposed_ || !TryCastToTargetInstance(reward, currency)) return false;
    // A currency manager that reads its file in the background arrives after its claimers.
    if (!targetWallet_) Initialize();
    return targetWallet_ && targetWallet_->CanHoldCurrency(currency->CurrencyDefinition());
}

bool AWalletRewardClaimer::TryClaim(const Ref<IRewardInstance>& reward, ClaimResultContext& context) {
    const auto currency = reward.As<ICurrencyRewardInstance>();
    // The claimed check keeps a reward from being paid twice. IsFullyClaimable also makes sure
    // that there is a wallet, which the grants use without a check of their own.
    if (!currency || currency->IsClaimed() || !IsFullyClaimable(reward)) return false;
    if (ClaimSilently)
        GrantSilently(*currency, context);
    else
        Grant(*currency);
    // Set only after the grant, so a refused reward stays unclaimed and can be tried again.
    currency->IsClaimed(true);
    return true;
}

void AWalletRewardClaimer::Grant(ICurrencyRewardInstance& reward) {
    targetWallet_->AddCurrency(reward.CurrencyAmount(), DirtyFlag::OnEndOfFrame);
}

void AWalletRewardClaimer::GrantSilently(ICurrencyRewardInstance& reward, ClaimResultContext& context) {
    const auto update = targetWallet_->AddCurrencySilent(reward.CurrencyAmount(), DirtyFlag::OnEndOfFrame);
    Announce(reward, update);
    context.AddContextPart(New<DisplayValueContextPart>(DisplayUpdates{update}));
}

void AWalletRewardClaimer::Announce(ICurrencyRewardInstance& reward, const Ref<IUpdateCurrencyDisplayValue>& update) {
    reward.UpdateCurrencyDisplayValue(update);
    onSilentClaim_.Invoke(*this, update);
}

void AWalletRewardClaimer::Dispose() {
    onSilentClaim_.Clear();
    targetWallet_ = nullptr;
    isDisposed_ = true;
}

void GlobalWalletRewardClaimer::Initialize() {
    // Without a manager the wallet stays as it was, and IsFullyClaimable tries again at the next
    // claim if it is still null.
    if (const auto manager = AGame::Service<ICurrencyManager>()) targetWallet_ = manager->GlobalWallet();
}

void CustomWalletRewardClaimer::Describe(TypeBuilder<CustomWalletRewardClaimer>& type) {
    type.Base<AWalletRewardClaimer>();
    // The ID is enough to describe the claimer, because Initialize looks the wallet up by it.
    type.Field("WalletID", &CustomWalletRewardClaimer::WalletID_);
}

// The base is built first and throws on a null wallet, so the ID is read only from a real one.
CustomWalletRewardClaimer::CustomWalletRewardClaimer(const Ref<Wallet>& targetWallet, bool claimSilently)
    : AWalletRewardClaimer(targetWallet, claimSilently), WalletID_(targetWallet->WalletID()) {}

bool CustomWalletRewardClaimer::TrySetWallet(const std::string& walletID) {
    // Asked each time, since a deleted wallet may have a successor of the same ID.
    const auto manager = AGame::Service<ICurrencyManager>();
    Ref<Wallet> wallet;
    if (manager && manager->TryGetCustomWallet(walletID, wallet)) targetWallet_ = wallet;
    // True also when the lookup found nothing but the wallet already held has this ID, as with one
    // passed to the constructor.
    return targetWallet_ && targetWallet_->WalletID() == walletID;
}

void FakeWalletRewardClaimer::Grant(ICurrencyRewardInstance& reward) {
    // Only int amounts move the display. TryClaim marks the reward as claimed either way.
    if (const auto amount = reward.CurrencyAmount().As<CurrencyAmount<int>>())
        targetWallet_->AddToCurrencyDisplayValue(amount->CurrencyDefinition(), amount->Value());
}

void FakeWalletRewardClaimer::GrantSilently(ICurrencyRewardInstance& reward, ClaimResultContext&) {
    Announce(reward, targetWallet_->FakeAddCurrency(reward.CurrencyAmount()));
}

} // namespace Qorv
