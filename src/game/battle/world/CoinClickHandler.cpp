/*
 * Answers a finger on a coin with a sound and a strong vibration, then passes the coin to its
 * listeners; paying and removing it is left to them.
 */
#include "game/battle/world/CoinClickHandler.h"

#include "engine/reflection/Describe.h"
#include "game/common/feedback/Vibrator.h"
#include "game/common/sound/SoundManager.h"

namespace Entities {

REGISTER_TYPE(CoinClickHandler);

void CoinClickHandler::Describe(TypeBuilder<CoinClickHandler>& type) {
    type.Base<Component>();
    type.Field("Parent", &CoinClickHandler::Parent_);
}

void CoinClickHandler::OnPointerDown(PointerEvent&) {
    SoundManager::Play("Coin");
    Vibrator::Vibrate(VibrationIntensity::Strong);
    onClicked_.Invoke(*this);
}

} // namespace Entities
