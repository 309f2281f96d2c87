/*
 * Pauses the battle's time while a rewarded video is visible. OnCreate asks for the ad service,
 * ListenTo subscribes to its visibility signal, and each change sets or lifts the pause that
 * TimeScale keeps for videos.
 */
#include "battle/world/PauseDuringVideo.h"

#include "ads/IAds.h"
#include "battle/world/TimeScale.h"
#include "core/game/AGame.h"
#include "engine/reflection/Describe.h"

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
