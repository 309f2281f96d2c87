/*
 * Compares reported totals with a wallet of already paid credits and builds a reward from the
 * surplus. TryGetRewardDifference opens that wallet, or creates it with starting amounts, and
 * ConfirmRewardsAsClaimed adds the granted reward to it, so the next comparison starts from there.
 * Confirming needs the wallet to exist, which an earlier TryGetRewardDifference sees to. When
 * async updates are allowed, reports from the ads service take the same path and end in
 * OnRewardReceived.
 */
#include "framework/ads/offerwall/AOfferWallManager.h"

#include "engine/reflection/Describe.h"
#include "framework/ads/IAds.h"
#include "framework/ads/offerwall/OfferWallCurrencyExtensions.h"
#include "framework/currency/definitions/CurrencyDefinition.h"
#include "framework/currency/global/ICurrencyManager.h"
#include "framework/rewards/currency/CurrencyRewardsExtensionMethods.h"
#include "framework/utils/logging/Debug.h"

namespace Qorv {
namespace {

Ref<ACurrencyPocket<>> PocketOfPaidCredits(Wallet& wallet, const CurrencyRef& currency) {
    if (const auto pocket = wallet.GetCurrencyPocket(currency)) return pocket;
    throw ArgumentException("currencyPocket");
}

// Credits are counted in 32 bits, and wrap around.
int CreditsBetween(std::int64_t total, std::int64_t part) {
    // With a total of 4294967301 and 4294967290 paid, the low 32 bits are 5 and 4294967290, and
    // the unsigned subtraction gives 11. The result stays right for an integer pocket that has
    // wrapped to -6.
    return static_cast<int>(static_cast<std::uint32_t>(total) - static_cast<std::uint32_t>(part));
}

// A first report with total 500 and change 120 stores 380, so the comparison that follows yields
// the 120. A change larger than the total stores 0. A pocket that is neither kind makes the
// reference cast throw.
void SetToTotalBefore(const OfferWallCurrencyUpdate& update, ACurrencyPocket<>& pocket) {
    if (auto* real = dynamic_cast<CurrencyPocketDouble*>(&pocket))
        real->Set(static_cast<float>(std::max<std::int64_t>(0, update.Total - update.Change)));
    else
        dynamic_cast<CurrencyPocketInt&>(pocket).Set(std::max(0, CreditsBetween(update.Total, update.Change)));
}

std::int64_t WholeCreditsIn(ACurrencyPocket<>& pocket) {
    const double value = pocket.Visit([](auto& typed) { return static_cast<double>(typed.Value()); });
    // The fraction is cut off, so 12.9 counts as 12. NaN and values too large for 64 bits become
    // 0, because casting them to an integer is undefined behaviour.
    return std::abs(value) < 0x1p63 ? static_cast<std::int64_t>(value) : 0;
}

} // namespace

REGISTER_TYPE(AOfferWallManager);

void AOfferWallManager::CurrencyIDToDefinition::Describe(TypeBuilder<CurrencyIDToDefinition>& type) {
    type.Field("ID", &CurrencyIDToDefinition::ID_);
    type.Field("CurrencyDefinition", &CurrencyIDToDefinition::CurrencyDefinition_);
}

void AOfferWallManager::Describe(TypeBuilder<AOfferWallManager>& type) {
    type.Base<ABaseServiceManager>();
    type.Implements<IOfferWallManager, IDependencyOwner>();
    type.Field("TranslationEntries", &AOfferWallManager::TranslationEntries_);
    type.Field("CustomWalletID", &AOfferWallManager::CustomWalletID_);
    type.Field("AllowAsyncCreditUpdates", &AOfferWallManager::AllowAsyncCreditUpdates_).Was("allowAsyncCreditUpdates");
    type.Field("CustomWalletRewardClaimer", &AOfferWallManager::CustomWalletRewardClaimer_);
}

TypeSet AOfferWallManager::GetDependencies() const {
    return TypeSet::Of<IAds>();
}

CurrencyRef AOfferWallManager::TranslateId(const std::string& currencyID) const {
    // The first entry with the ID wins, and an unknown ID gives null.
    const auto entry = std::ranges::find(TranslationEntries_, currencyID, &CurrencyIDToDefinition::ID);
    return entry == TranslationEntries_.end() ? nullptr : entry->CurrencyDefinition();
}

bool AOfferWallManager::TryGetRewardDifference(const OfferWallCurrencyUpdates& updates, Ref<IRewardInstance>& reward,
                                               const WalletID& customWalletID) {
    // Cleared first, so that a caller never finds an old reward after a failure.
    reward = nullptr;
    const auto currencies = RequireCurrencyManager("TryGetRewardDifference");
    if (!currencies) return false;

    const Ref<Wallet> paid = OpenWallet(*currencies, customWalletID.value_or(CustomWalletID_), updates);
    return OfferWallCurrencyExtensions::TryCollectRewards(
        updates, [&](const OfferWallCurrencyUpdate& update) { return DifferenceOf(update, *paid); }, reward);
}

Ref<ICurrencyManager> AOfferWallManager::RequireCurrencyManager(std::string_view operation) const {
    const auto currencies = AGame::Service<ICurrencyManager>();
    if (!currencies) Debug::LogError(Log::I(this) + Format("{0} - ICurrencyManager service not found", operation));
    return currencies;
}

// What was earned before the first report that this save has seen counts as paid.
Ref<Wallet> AOfferWallManager::OpenWallet(ICurrencyManager& currencies, const std::string& walletID,
                                          const OfferWallCurrencyUpdates& firstReport) const {
    Ref<Wallet> wallet;
    // An existing wallet is returned as it is. The report sets starting amounts only when the
    // wallet is new.
    if (currencies.TryGetCustomWallet(walletID, wallet)) return wallet;

    wallet = currencies.GetOrCreateCustomWallet(walletID);
    // Needed before the loop, where PocketOfPaidCredits throws if the wallet gives no pocket.
    wallet->AutoCreatePockets(true);
    for (const OfferWallCurrencyUpdate& update : firstReport)
        if (const CurrencyRef currency = TranslateId(update.CurrencyID))
            SetToTotalBefore(update, *PocketOfPaidCredits(*wallet, currency));
    return wallet;
}

Ref<IRewardInstance> AOfferWallManager::DifferenceOf(const OfferWallCurrencyUpdate& update, Wallet& paid) const {
    const CurrencyRef currency = TranslateId(update.CurrencyID);
    if (!currency) {
        Debug::LogError("[OfferWallCurrencyExtensions].ToReward - OfferWallManager was unable to translate '" +
                        update.CurrencyID + "' to CurrencyDefinition");
        return nullptr;
    }
    const int difference = CreditsBetween(update.Total, WholeCreditsIn(*PocketOfPaidCredits(paid, currency)));
    // A total of 300 against 380 paid gives -80. Like an unchanged total, it yields no reward, and
    // the paid amount stays at 380.
    if (difference < 1) return nullptr;
    return CurrencyRewardsExtensionMethods::CreateCurrencyRewardInstance(currency, difference);
}

bool AOfferWallManager::ConfirmRewardsAsClaimed(const Ref<IRewardInstance>& reward, const WalletID& customWalletID) {
    const auto currencies = RequireCurrencyManager("ConfirmRewardsAsClaimed");
    if (!currencies) return false;

    const std::string walletID = customWalletID.value_or(CustomWalletID_);
    Ref<Wallet> paid;
    // The wallet is looked up, not created, because a new one here would lack the starting amounts
    // that OpenWallet sets.
    if (!currencies->TryGetCustomWallet(walletID, paid) ||
        (CustomWalletRewardClaimer_ && !CustomWalletRewardClaimer_->TrySetWallet(walletID))) {
        Debug::LogError(Log::I(this) + "OfferWall CustomWallet does not exist. Call TryGetRewardDifference first");
        return false;
    }
    if (CustomWalletRewardClaimer_) return ClaimAllCurrencies(*CustomWalletRewardClaimer_, reward);

    const auto claimer = New<CustomWalletRewardClaimer>(paid, /*claimSilently=*/false);
    const bool isClaimed = ClaimAllCurrencies(*claimer, reward);
    claimer->Dispose();
    return isClaimed;
}

bool AOfferWallManager::ClaimAllCurrencies(AWalletRewardClaimer& claimer, const Ref<IRewardInstance>& reward) {
    const CurrencyRewardList parts = CurrencyRewardsExtensionMethods::CurrenciesIn(reward);
    const auto isClaimable = [&](const auto& part) { return !part->IsClaimed() && claimer.IsFullyClaimable(part); };
    // Every part is checked before the first is claimed, so one unclaimable part leaves the rest
    // untouched. The empty test is needed because all_of is true for an empty list, which would
    // report a claim that never happened.
    if (parts.empty() || !std::ranges::all_of(parts, isClaimable)) return false;
    return std::ranges::all_of(parts, [&](const auto& part) { return claimer.TryClaim(part); });
}

void AOfferWallManager::OnStart() {
    if (AllowAsyncCreditUpdates_) ListenWhenPossible();
}

void AOfferWallManager::AllowAsyncCreditUpdates(bool isAllowed) {
    if (std::exchange(AllowAsyncCreditUpdates_, isAllowed) == isAllowed) return;
    if (isAllowed) return ListenWhenPossible();
    if (const auto ads = AGame::Service<IAds>())
        ads->OnOfferWallCurrencyChangeSignal().RemoveListener(
            Bind<&AOfferWallManager::OnOfferWallCurrencyChange>(this));
}

void AOfferWallManager::ListenWhenPossible() {
    AGame::OnServiceWeak<IAds>(Bind<&AOfferWallManager::Listen>(this));
}

void AOfferWallManager::Listen(Ref<IAds> ads) {
    // The service may turn up after updates were switched off again, so the flag is checked once
    // more.
    if (!ads || !AllowAsyncCreditUpdates_) return;
    ads->OnOfferWallCurrencyChangeSignal().AddListener(Bind<&AOfferWallManager::OnOfferWallCurrencyChange>(this));
}

void AOfferWallManager::OnOfferWallCurrencyChange(const OfferWallCurrencyUpdates& updates,
                                                  const std::string& customWalletID) {
    Ref<IRewardInstance> reward;
    // The wallet's name goes along with the reward, so that the subclass can confirm against the
    // same wallet.
    if (TryGetRewardDifference(updates, reward, customWalletID) && reward) OnRewardReceived(reward, customWalletID);
}

} // namespace Qorv
