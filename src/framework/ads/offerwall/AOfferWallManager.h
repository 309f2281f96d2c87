#pragma once
// Turns the running totals that an offer wall reports into rewards for what is new. The totals that have been paid lie
// in a custom wallet, which is saved with the player's. A subclass grants each reward, and then confirms it.

#include "framework/ads/offerwall/IOfferWallManager.h"
#include "framework/core/services/AService.h"
#include "framework/rewards/currency/WalletRewardClaimers.h"

namespace Qorv {

class IAds;
class ICurrencyManager;

class AOfferWallManager : public AServiceManager<IOfferWallManager>,
                          public virtual IOfferWallManager,
                          public virtual IDependencyOwner {
public:
    class CurrencyIDToDefinition {
    public:
        static void Describe(TypeBuilder<CurrencyIDToDefinition>& type);

        CurrencyIDToDefinition() = default;
        CurrencyIDToDefinition(std::string id, CurrencyRef definition)
            : ID_(std::move(id)), CurrencyDefinition_(std::move(definition)) {}

        const std::string& ID() const { return ID_; }
        const CurrencyRef& CurrencyDefinition() const { return CurrencyDefinition_; }

    private:
        std::string ID_;
        CurrencyRef CurrencyDefinition_;
    };

    static void Describe(TypeBuilder<AOfferWallManager>& type);

    CurrencyRef TranslateId(const std::string& currencyID) const override;
    bool TryGetRewardDifference(const OfferWallCurrencyUpdates& updates, Ref<IRewardInstance>& reward,
                                const WalletID& customWalletID) override;
    bool ConfirmRewardsAsClaimed(const Ref<IRewardInstance>& reward, const WalletID& customWalletID) override;
    TypeSet GetDependencies() const override;

    // Whether every report of the ads service is paid as it comes.
    bool AllowAsyncCreditUpdates() const { return AllowAsyncCreditUpdates_; }
    void AllowAsyncCreditUpdates(bool isAllowed);

protected:
    void OnStart() override;
    virtual void OnRewardReceived(const Ref<IRewardInstance>& reward, const std::string& customWalletID) = 0;

    // A wallet's claimer takes one currency at a time. This claims all of a reward's, or none.
    static bool ClaimAllCurrencies(AWalletRewardClaimer& claimer, const Ref<IRewardInstance>& reward);

private:
    Ref<ICurrencyManager> RequireCurrencyManager(std::string_view operation) const;
    Ref<Wallet> OpenWallet(ICurrencyManager& currencies, const std::string& walletID,
                           const OfferWallCurrencyUpdates& firstReport) const;
    Ref<IRewardInstance> DifferenceOf(const OfferWallCurrencyUpdate& update, Wallet& paid) const;
    void ListenWhenPossible();
    void Listen(Ref<IAds> ads);
    void OnOfferWallCurrencyChange(const OfferWallCurrencyUpdates& updates, const std::string& customWalletID);

    std::vector<CurrencyIDToDefinition> TranslationEntries_;
    std::string CustomWalletID_ = "OfferWallW";
    bool AllowAsyncCreditUpdates_ = false;
    Ref<CustomWalletRewardClaimer> CustomWalletRewardClaimer_;
};

} // namespace Qorv
