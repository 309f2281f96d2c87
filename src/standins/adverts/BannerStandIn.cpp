/*
 * Plays the part of a network's banner with one advert, and tells of loads, clicks and revenue
 * through events. Create and Load lead to Fetch, which waits for the mode of the adverts service.
 * Show does nothing until that has brought an advert. The strip is visible while it is wanted and
 * no trailer is displayed, and UpdateStrip works this out anew when either changes.
 */
#include "standins/adverts/BannerStandIn.h"

#include "engine/device/Device.h"
#include "engine/device/Screen.h"
#include "engine/reflection/Describe.h"
#include "framework/ads/banner/BannerUtil.h"
#include "standins/adverts/BannerStrip.h"
#include "standins/adverts/StandInAd.h"
#include "standins/adverts/TrailerPlayer.h"

namespace StandIns {

REGISTER_TYPE(BannerStandIn);

void BannerStandIn::Describe(TypeBuilder<BannerStandIn>& type) {
    type.Base<Component>();
    type.Implements<IMediatedBanner>();
    type.Field("Strip", &BannerStandIn::Strip_);
    type.Field("Link", &BannerStandIn::Link_);
}

void BannerStandIn::Create(const std::string& unit, Position position) {
    position_ = position;
    Load(unit);
    StartRoutine(RefreshWhileEmpty(unit));
}

// While refreshing is stopped the loop skips its turn but goes on, so a restart takes effect at
// the next one. The advert is checked again after the wait, since another Load may have brought
// it.
Routine BannerStandIn::RefreshWhileEmpty(std::string unit) {
    while (!ad_) {
        co_await Wait::RealSeconds(RefreshSeconds);
        if (refreshes_ && !ad_) Load(unit);
    }
}

void BannerStandIn::SetBackgroundColor(const std::string&, Color color) {
    background_ = color;
    UpdateStrip();
}

void BannerStandIn::UpdatePosition(const std::string&, Position position) {
    position_ = position;
    UpdateStrip();
}

float BannerStandIn::GetAdaptiveHeight(float) const {
    return BannerUtil::GetBannerHeightInDensityPixels(BannerSize::Normal);
}

void BannerStandIn::Load(const std::string& unit) {
    // The exchange returns the old value: a second call while one is under way starts nothing.
    if (!std::exchange(isLoading_, true)) Fetch(unit).Forget();
}

Task<> BannerStandIn::Fetch(std::string unit) {
    const Outcome outcome = co_await WhenDue(*this, Service::Adverts);
    // Cleared before the events, so that a listener can call Load at once.
    isLoading_ = false;
    if (outcome == Outcome::Failure) co_return OnLoadFailed.Invoke(unit, NoStandInAd());

    const Ref<MediatedAd> ad = ad_ = MakeStandInAd(unit, "Banner", "woolly-socks");
    hasPaid_ = false;
    OnLoaded.Invoke(unit, ad);
}

void BannerStandIn::Show(const std::string&) {
    if (!ad_) return;
    isShown_ = true;
    UpdateStrip();
    // Hiding and showing the same advert again doesn't pay twice. Pay waits a frame, so Show has
    // returned before the revenue is told.
    if (!std::exchange(hasPaid_, true)) StartRoutine(Pay(ad_));
}

Routine BannerStandIn::Pay(Ref<MediatedAd> ad) {
    co_await Wait::NextFrame();
    OnRevenuePaid.Invoke(ad->AdUnitIdentifier, ad);
}

void BannerStandIn::Hide(const std::string&) {
    isShown_ = false;
    UpdateStrip();
}

void BannerStandIn::DestroyBanner(const std::string& unit) {
    Hide(unit);
    ad_ = nullptr;
    refreshes_ = false;
}

void BannerStandIn::Click() {
    if (!IsOnScreen()) return;
    // Keeps the advert for the event even if a listener destroys the banner, which clears ad_.
    const Ref<MediatedAd> ad = ad_;
    OnClicked.Invoke(ad->AdUnitIdentifier, ad);
    Device::OpenLink(Link_);
}

bool BannerStandIn::IsOnScreen() const {
    return isShown_ && !AGame::Service<TrailerPlayer>()->IsDisplayed();
}

void BannerStandIn::UpdateStrip() {
    // Until the banner is first shown, position and colour are only stored.
    if (!strip_ && !isShown_) return;
    if (!strip_) CreateStrip();
    strip_->GetObject().SetActive(IsOnScreen());
    strip_->Arrange(position_, GetAdaptiveHeight(ScreenWidth), background_);
}

void BannerStandIn::CreateStrip() {
    // Strip_ is the pattern, strip_ the copy made from it. This runs once, so each listener is
    // added once.
    strip_ = Instantiate(Strip_, &GetTransform());
    strip_->OnClick().Add(Bind<&BannerStandIn::Click>(this));
    Screen::OnChanged().Add(Bind<&BannerStandIn::UpdateStrip>(this));
    AGame::Service<TrailerPlayer>()->OnDisplayedChanged().AddListener(Bind<&BannerStandIn::UpdateStrip>(this));
}

} // namespace StandIns
