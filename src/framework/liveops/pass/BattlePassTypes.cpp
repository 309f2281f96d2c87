/*
 * Registers the enumerators of both enums by name; a new one has to be added here too.
 */
#include "framework/liveops/pass/BattlePassTypes.h"

#include "engine/reflection/Describe.h"

namespace Qorv {

REGISTER_ENUM(BattlePassClaimMode, Single, UpToTier, UpToTierAllTracks, All, UponOpen, Auto);
REGISTER_ENUM(BattlePassTierState, Locked, Unclaimed, Claimed, NotPurchased);

} // namespace Qorv
