#pragma once
// The service behind the special offers: store products with a discount that the player has a limited time to take.
// One runs at a time. Once it is bought or has run out there is a cool-down, and then the next is drawn; those that
// have sold well come more often. A game derives the manager that knows its offers, its delays and its save.

#include "framework/core/services/AService.h"
#include "framework/offers/special/ISpecialOfferDefinition.h"
#include "framework/offers/special/SpecialOffersSO.h"
#include "framework/persistence/storage/DirtyFlag.h"
#include "framework/ui/timers/BaseTimerController.h"

namespace Qorv {

class WindowDefinition;
class WindowDetail;
struct StoreProduct;

class ASpecialOffersManager : public AServiceManager<ASpecialOffersManager> {
public:
    using OfferPack = Ref<ISpecialOfferRewardPack>;

    static void Describe(TypeBuilder<ASpecialOffersManager>& type);

    const Ref<BaseTimerController>& SpecialOfferTimer() const { return SpecialOfferTimer_; }
    const Ref<BaseTimerController>& SpecialOfferCooldownTimer() const { return SpecialOfferCooldownTimer_; }
    bool IsOfferTimerRunning() const { return SpecialOfferTimer_ && SpecialOfferTimer_->IsRunning(); }

    // These give the window that they open, or none. The first starts an offer, or shows the running one again after
    // a while.
    virtual Ref<WindowDetail> TryStartOrShowOffer();
    Ref<WindowDetail> TryStartOffer();
    Ref<WindowDetail> ShowActiveOffer();
    virtual Ref<WindowDetail> DisplayOffer(const OfferPack& pack);

    OfferPack GetActiveOffer() const { return SpecialOffersSO()->ActiveRewardPack(); }
    bool IsOfferActive() const { return bool(GetActiveOffer()); }
    // The first with that ID, or none.
    Ref<ISpecialOfferDefinition> TryGetOfferByID(const std::string& offerID) const;

    // An offer doesn't run out while it is being paid for.
    void PauseTimer();
    void ResumeTimer();
    void ClearPauseData();
    // True if the reward of the running offer was granted, which ends it.
    virtual bool GrantActiveOfferRewards();
    virtual void OnSpecialOfferBought(const OfferPack& pack, const Ref<StoreProduct>& product);

    void RegisterSpecialOfferShown(const std::string& offerID);
    void RegisterSpecialOfferBought(const std::string& offerID);
    std::optional<DateTime> TryGetSpecialOfferLastShownTime(const std::string& offerID) const;
    std::optional<DateTime> TryGetSpecialOfferLastBoughtTime(const std::string& offerID) const;
    int GetNumTimesSpecialOfferBought(const std::string& offerID) const;
    int GetTotalTimesSpecialOfferBought() const;

    bool IsClaimRewardWindowAvailable() const { return bool(ClaimRewardWindow_); }
    // Takes the reward, or the DisplayUpdates of a silent claim, which the window then has to play.
    void ShowClaimRewardWindow(const Any& context) const;

    void ResetAll();

protected:
    void OnEnable() override;
    void OnDisable() override;

    // In the order in which they are unlocked.
    virtual const std::vector<Ref<ISpecialOfferDefinition>>& SpecialOfferGenerators() const = 0;
    virtual double MinDelayHours() const = 0;
    virtual double MinShowDelayHours() const = 0;
    virtual Ref<ISpecialOffersSO> SpecialOffersSO() const = 0;
    // That of the file in which the save object lies.
    virtual Ref<IDirtyFlag> RootSaveObject() const = 0;

    virtual bool IsGlobalConditionMet() const { return true; }
    // Hears of every draw.
    virtual void LogSpecialOffersData(const std::vector<float>& weights, const std::vector<float>& successRates) {}

private:
    void OnTimerStateChange(TimerState newState);
    void OnOfferStarted();
    void OnOfferExpired();
    DateTime GetNextSpecialOfferTime() const;
    void StartCooldown();

    // Whether the store holds a purchase of it that isn't delivered yet, since the payment may take days.
    bool IsActiveOfferPaidFor() const;
    OfferPack ChooseNewActiveOffer();
    float GetOfferSuccessRate(const ISpecialOfferDefinition& offer) const;
    std::vector<float> GetOfferWeights(const std::vector<float>& successRates) const;
    // The last of the offers for which the save has such a time, or -1.
    int GetHighestOfferIndex(std::optional<DateTime> (ISpecialOffersSO::*lastTime)(const std::string&) const) const;
    void Save(DirtyFlag flag) const { RootSaveObject()->SetDirty(flag); }

    Ref<WindowDefinition> SpecialOfferWindow_;
    Ref<WindowDefinition> ClaimRewardWindow_;
    Ref<BaseTimerController> SpecialOfferTimer_;
    Ref<BaseTimerController> SpecialOfferCooldownTimer_;
};

} // namespace Qorv
