#pragma once
// The service that draws the daily deals, one for each track, and replaces them at fixed boundaries of the local clock.
// Their rewards are rolled at once and saved, so the player buys exactly what is shown, also after a restart.

#include "framework/core/services/AService.h"
#include "framework/persistence/timers/TimerHandler.h"
#include "game/shop/daily/DailyShopVariable.h"

namespace Qorv {
class GlobalNotificationHolder;
class IBaseOffer;
class PurchaseContext;
} // namespace Qorv

namespace Entities {

class DailyShopDefinition;

class DailyShopManager : public ALoadableServiceManager<DailyShopManager> {
public:
    static constexpr std::string_view EXPIRATION_TIMER_ID = "DailyShopExpiration";

    static void Describe(TypeBuilder<DailyShopManager>& type);

    static std::string ExpirationTimerID() { return std::string(EXPIRATION_TIMER_ID); }

    const Deals& CurrentOffers() const { return Data().CurrentOffers(); }
    void CurrentOffers(Deals offers) { Data().CurrentOffers(std::move(offers)); }

    // Draws new deals, which last until the next boundary.
    void RefreshOffers();
    Signal<>& OffersRefreshed() { return offersRefreshed_; }
    // Takes the badge away until the next refresh.
    void MarkOffersSeen();

protected:
    void PopulateDependencies(TypeSet& dependencies) const override;
    Task<> LoadRoutine(Action<float> progress) override;
    void OnDestroy() override;

private:
    DailyShopData& Data() const { return *SaveData_->GetValue(); }
    void OnTimerStateChanged(TimerState state);
    void OnOfferPurchased(const Ref<IBaseOffer>&, const Ref<PurchaseContext>&);
    void RestartTimer();
    Deals DrawDeals() const;
    void UpdateBadge() const;

    Ref<DailyShopDefinition> Definition_;
    Ref<GlobalNotificationHolder> NewOffersNotificationHolder_;
    Ref<DailyShopVariable> SaveData_;

    Ref<TimerHandler> expirationTimer_ = New<TimerHandler>();
    bool isRestartingTimer_ = false;
    Signal<> offersRefreshed_;
};

} // namespace Entities
