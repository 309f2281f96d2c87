/*
 * Switches the visual off at creation, then gives the network the two callbacks that switch it on
 * and off with an audio advert.
 */
#include "framework/ads/inscene/AdInMoAudioAdVisual.h"

#include "engine/reflection/Describe.h"
#include "framework/ads/inscene/IInSceneNetwork.h"
#include "framework/core/game/AGame.h"

namespace Qorv {

REGISTER_TYPE(AdInMoAudioAdVisual);

void AdInMoAudioAdVisual::Describe(TypeBuilder<AdInMoAudioAdVisual>& type) {
    type.Base<Component>();
    type.Field("ToggleWhilePlaying", &AdInMoAudioAdVisual::ToggleWhilePlaying_);
}

void AdInMoAudioAdVisual::OnCreate() {
    // Comes before the check for a network, so the visual is off in a game without one too.
    ShowPlaying<false>();
    const auto network = AGame::Service<IInSceneNetwork>();
    if (!network) return;
    network->EnableAudioAds();
    // Assigned, not added: this takes the place of an earlier component's callback.
    network->OnAudioAdStarted = Bind<&AdInMoAudioAdVisual::ShowPlaying<true>>(this);
    network->OnAudioAdFinished = Bind<&AdInMoAudioAdVisual::ShowPlaying<false>>(this);
}

} // namespace Qorv
