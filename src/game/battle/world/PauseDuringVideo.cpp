#include "game/battle/world/PauseDuringVideo.h"

#include "engine/reflection/Describe.h"
#include "framework/ads/IAds.h"
#include "framework/core/game/AGame.h"
#include "game/battle/world/TimeScale.h"

namespace Entities {

REGISTER_TYPE(PauseDuringVideo);

void PauseDuringVideo::OnCreate() {
    AGame::AddOnServiceCallback<IAds>(Bind<&PauseDuringVideo::ListenTo>(this));
}

void PauseDuringVideo::ListenTo(const Ref<IAds>& ads) {
    ads->OnRewardedVideoVisibleChangeSignal().AddListener(Bind<&PauseDuringVideo::OnVideoVisibleChange>(this));
}

void PauseDuringVideo::OnVideoVisibleChange(const std::string&, const Ref<IAdInfo>&, bool isVisible) {
    TimeScale::IsPausedByVideo(isVisible);
}

} // namespace Entities
