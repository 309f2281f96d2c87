#pragma once
// Whether the player has the Google Play Pass, as it was last seen: {"Act": 3, "sDate": "9999-12-31T23:59:59.9999999"}

#include "engine/base/DateTime.h"
#include "framework/persistence/variables/ABasePersistentVariable.h"

namespace Qorv {

enum class PlayPassState { Undefined, Active, Inactive, NewlyActivated, Expired };

struct PlayPassSaveObject {
    static void Describe(TypeBuilder<PlayPassSaveObject>& type);
    bool operator==(const PlayPassSaveObject&) const = default;

    Qorv::PlayPassState PlayPassState = Qorv::PlayPassState::Undefined;
    // Nothing sets it yet.
    DateTime PlayPassStartDate = DateTime::MaxValue;
};

class PlayPassSaveData : public ABasePersistentVariable<PlayPassSaveObject> {
protected:
    PlayPassSaveObject GetDefaultValue() override { return {}; }
};

} // namespace Qorv
