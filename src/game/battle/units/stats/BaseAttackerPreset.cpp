/*
 * Fetches the damage dealer and the targeting from the unit's definition at each call and keeps no
 * copies.
 */
#include "game/battle/units/stats/BaseAttackerPreset.h"

#include "game/battle/units/UnitDefinition.h"

namespace Entities {

const Ref<ABaseDamageDealer>& BaseAttackerPreset::DamageDealer() const {
    return definition_->DamageDealer();
}

const Ref<ABaseTargeting>& BaseAttackerPreset::Targeting() const {
    return definition_->Targeting();
}

} // namespace Entities
