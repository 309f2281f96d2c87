/*
 * Holds the listening state and the last loaded advert that full-screen formats share. A derived
 * format fills the two listener groups in RegisterEvents, and IsLoaded stays false until
 * StartListening has run.
 */
#include "framework/ads/mediation/formats/AFullScreenFormat.h"

namespace Qorv {

void AFullScreenFormat::StartListening() {
    // The callbacks allow duplicates, so a format that is started again would hear everything twice.
    UnregisterEvents();
    RegisterEvents();
    isInitialized_ = true;
}

void AFullScreenFormat::UnregisterEvents() {
    loadListeners_.RemoveAll();
    showListeners_.RemoveAll();
}

bool AFullScreenFormat::TryGetLoadedAdInfo(Ref<IAdInfo>& adInfo) const {
    // The kept advert isn't cleared once it has been shown, so IsLoaded decides whether it still
    // counts.
    adInfo = IsLoaded() ? loadedAdInfo_ : nullptr;
    return bool(adInfo);
}

Ref<IAdInfo> AFullScreenFormat::ShownAdInfo() const {
    return loadedAdInfo_ ? loadedAdInfo_ : New<ApplovinMaxAdInfo>(New<MediatedAd>());
}

Ref<IAdInfo> AFullScreenFormat::CachedAdInfo(Ad ad) const {
    const bool isLoadedAd = loadedAdInfo_ && loadedAdInfo_->CreativeIdentifier() == ad->CreativeIdentifier;
    return isLoadedAd ? loadedAdInfo_ : New<ApplovinMaxAdInfo>(ad);
}

std::string AFullScreenFormat::DescribeLoadedAd() const {
    return "AdInfo:\n" + (loadedAdInfo_ ? loadedAdInfo_->PrintInfo("\n") : "");
}

} // namespace Qorv
