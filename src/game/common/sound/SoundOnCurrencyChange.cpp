/*
 * Listens to integer and double changes alike and picks the sound by their sign, looking up the
 * currency's skin anew at each change. It needs a currency controller on the same object.
 */
#include "game/common/sound/SoundOnCurrencyChange.h"

#include "engine/reflection/Describe.h"
#include "framework/currency/definitions/CurrencySkin.h"
#include "framework/currency/view/CurrencyController.h"
#include "game/common/sound/SoundManager.h"

namespace Entities {

REGISTER_TYPE(SoundOnCurrencyChange);

void SoundOnCurrencyChange::OnCreate() {
    const auto controller = GetComponent<ACurrencyController>();
    controller->OnIntCurrencyChange().Add(Bind<&SoundOnCurrencyChange::OnChange>(this));
    controller->OnDoubleCurrencyChange().Add(Bind<&SoundOnCurrencyChange::OnChange>(this));
}

void SoundOnCurrencyChange::OnChange(const ICurrencyChange& change) {
    const int sign = change.GetCompareToZero();
    const CurrencySkin& skin = GetComponent<ACurrencyController>()->CurrencyDefinition()->CurrencySkin();
    const std::string& sound = sign > 0 ? skin.IncreasedSound() : skin.DecreasedSound();
    // A change of 0 picks the decrease sound above, so it has to be dropped here.
    if (sign != 0 && !sound.empty()) SoundManager::Play(sound);
}

} // namespace Entities
