#pragma once
// Stands beside a currency controller and plays, at each gain or loss that it shows, the sound that the currency's skin
// names. On a counter into which coins fly, that is one sound for each coin that arrives.

#include "engine/Engine.h"

namespace Qorv {
class ICurrencyChange;
}

namespace Entities {

class SoundOnCurrencyChange : public Component {
protected:
    void OnCreate() override;

private:
    void OnChange(const ICurrencyChange& change);
};

} // namespace Entities
