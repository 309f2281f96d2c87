#pragma once
// Claims rewards that consist of currencies into the global wallet, without visuals. The game's currency manager puts
// it on its own object. Any other reward goes through IGlobalRewardClaimer.

#include "framework/core/services/AService.h"
#include "framework/rewards/currency/WalletRewardClaimers.h"

namespace Qorv {

class IGlobalCurrencyClaimer : public virtual IService {
public:
    virtual const Ref<Qorv::GlobalWalletRewardClaimer>& GlobalWalletRewardClaimer() const = 0;
    virtual const Ref<Qorv::GlobalWalletRewardClaimer>& GlobalWalletSilentRewardClaimer() const = 0;
    virtual const Ref<MultiRewardClaimer>& RewardClaimer() const = 0;
    virtual const Ref<MultiRewardClaimer>& SilentRewardClaimer() const = 0;

    virtual bool CanBeFullyClaimed(const Ref<IRewardInstance>& reward) = 0;
    // The caller applies or animates the updates, also those of a claim that succeeded only in part.
    virtual bool TryClaimSilently(const Ref<IRewardInstance>& reward, ClaimRule rule,
                                  DisplayUpdates& updatedCurrencies) = 0;
    virtual bool TryClaim(const Ref<IRewardInstance>& reward) = 0;
};

class GlobalCurrencyClaimer : public AService<IGlobalCurrencyClaimer>, public virtual IGlobalCurrencyClaimer {
public:
    using WalletClaimer = Ref<Qorv::GlobalWalletRewardClaimer>;

    static void Describe(TypeBuilder<GlobalCurrencyClaimer>& type);

    void Initialize(const WalletClaimer& rewardClaimer, const WalletClaimer& silentRewardClaimer);

    const WalletClaimer& GlobalWalletRewardClaimer() const override { return walletClaimer_; }
    const WalletClaimer& GlobalWalletSilentRewardClaimer() const override { return silentWalletClaimer_; }
    const Ref<MultiRewardClaimer>& RewardClaimer() const override { return claimer_; }
    const Ref<MultiRewardClaimer>& SilentRewardClaimer() const override { return silentClaimer_; }

    bool CanBeFullyClaimed(const Ref<IRewardInstance>& reward) override { return claimer_->IsFullyClaimable(reward); }
    bool TryClaimSilently(const Ref<IRewardInstance>& reward, ClaimRule rule,
                          DisplayUpdates& updatedCurrencies) override;
    bool TryClaim(const Ref<IRewardInstance>& reward) override;

private:
    bool RequireCurrencyManager() const;
    bool Refuse(std::string_view reason) const;

    WalletClaimer walletClaimer_;
    WalletClaimer silentWalletClaimer_;
    Ref<MultiRewardClaimer> claimer_;
    Ref<MultiRewardClaimer> silentClaimer_;
};

} // namespace Qorv
