/*
 * Looks the service up anew on each call, so the result follows the service and its settings, and
 * is false without a service.
 */
#include "framework/offers/skip/SkipitsEnabledCondition.h"

#include "engine/reflection/Describe.h"
#include "framework/offers/skip/SkipitsManager.h"

namespace Qorv {

REGISTER_TYPE_AS("SkipitsEnabledCond", SkipitsEnabledCondition);

void SkipitsEnabledCondition::Describe(TypeBuilder<SkipitsEnabledCondition>& type) {
    type.Base<ABoolCondition>();
}

bool SkipitsEnabledCondition::GetValue() const {
    const auto skipits = AGame::Service<SkipitsManager>();
    return skipits && skipits->SkipitsEnabled();
}

} // namespace Qorv
