/*
 * Registers the scripted advert types with the engine's reflection, one line for each.
 */
#include "testing/ScriptedAds.h"

#include "engine/reflection/Describe.h"

namespace Qorv {

REGISTER_TYPE(ScriptedAdverts);
REGISTER_TYPE(ScriptedVideo);
REGISTER_TYPE(ScriptedRewardedInterstitial);
REGISTER_TYPE(ScriptedInterstitial);

} // namespace Qorv
