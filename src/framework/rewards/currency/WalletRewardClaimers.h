#pragma once
// The claimers that put currency rewards into a wallet. A silent one raises only the stored balance, and leaves the
// shown one to the claim's visuals: that is what makes coins fly. Without a wallet that holds the currency they refuse.

#include "framework/rewards/claiming/RewardClaimers.h"
#include "framework/rewards/currency/CurrencyRewardInstances.h"

namespace Qorv {

using DisplayUpdates = std::vector<Ref<IUpdateCurrencyDisplayValue>>;

class IClaimCurrencyRewardUpdateValue {
public:
    using SilentClaimEvent = Event<IClaimCurrencyRewardUpdateValue&, const Ref<IUpdateCurrencyDisplayValue>&>;

    virtual ~IClaimCurrencyRewardUpdateValue() = default;
    virtual SilentClaimEvent& OnSilentClaimEvent() = 0;
};

// Gathers the display updates of a claimer's silent claims, for as long as it lives.
class UpdatedCurrencyCollector : public Object {
public:
    explicit UpdatedCurrencyCollector(const Ref<IClaimCurrencyRewardUpdateValue>& target);

    const DisplayUpdates& UpdatedCurrencies() const { return updatedCurrencies_; }
    void Dispose();

private:
    void Collect(IClaimCurrencyRewardUpdateValue& sender, const Ref<IUpdateCurrencyDisplayValue>& update);

    Ref<IClaimCurrencyRewardUpdateValue> target_;
    DisplayUpdates updatedCurrencies_;
};

class AWalletRewardClaimer : public ARewardClaimer<ICurrencyRewardInstance>,
                             public virtual IClaimCurrencyRewardUpdateValue {
public:
    static void Describe(TypeBuilder<AWalletRewardClaimer>& type);

    bool IsFullyClaimable(const Ref<IRewardInstance>& reward) override;
    using ARewardClaimer::TryClaim;
    bool TryClaim(const Ref<IRewardInstance>& reward, ClaimResultContext& context) override;
    void Dispose() override;

    SilentClaimEvent& OnSilentClaimEvent() override { return onSilentClaim_; }
    Ref<UpdatedCurrencyCollector> GetNewUpdatedCurrencyCollector() { return New<UpdatedCurrencyCollector>(this); }

    bool ClaimSilently = false;

protected:
    AWalletRewardClaimer() = default;
    AWalletRewardClaimer(Ref<Wallet> targetWallet, bool claimSilently);

    virtual void Grant(ICurrencyRewardInstance& reward);
    virtual void GrantSilently(ICurrencyRewardInstance& reward, ClaimResultContext& context);
    void Announce(ICurrencyRewardInstance& reward, const Ref<IUpdateCurrencyDisplayValue>& update);

    Ref<Wallet> targetWallet_;

private:
    SilentClaimEvent onSilentClaim_;
    bool isDisposed_ = false;
};

class GlobalWalletRewardClaimer : public AWalletRewardClaimer {
public:
    void Initialize() override;
};

// For one of the currency manager's custom wallets, or for any that it is given.
class CustomWalletRewardClaimer : public AWalletRewardClaimer {
public:
    static void Describe(TypeBuilder<CustomWalletRewardClaimer>& type);

    CustomWalletRewardClaimer() = default;
    CustomWalletRewardClaimer(const Ref<Wallet>& targetWallet, bool claimSilently);

    void Initialize() override { TrySetWallet(WalletID_); }
    // Keeps its wallet if there is no such one.
    bool TrySetWallet(const std::string& walletID);

private:
    std::string WalletID_;
};

// Moves only the shown balance. Its silent claims add nothing to the result: play them through the reward.
class FakeWalletRewardClaimer : public AWalletRewardClaimer {
public:
    FakeWalletRewardClaimer(Ref<Wallet> targetWallet, bool claimSilently)
        : AWalletRewardClaimer(std::move(targetWallet), claimSilently) {}

protected:
    void Grant(ICurrencyRewardInstance& reward) override;
    void GrantSilently(ICurrencyRewardInstance& reward, ClaimResultContext& context) override;
};

} // namespace Qorv
