#pragma once
// What the headers of the pass share.

#include "engine/Engine.h"

namespace Qorv {

class BattlePassSeasonModule;
class BattlePassTrackDefinition;

using PassTrackRef = Ref<BattlePassTrackDefinition>;
using PassTrackList = std::vector<PassTrackRef>;

// How much a claim takes. The last three take all that is reached: when the player asks, as the window opens, or at
// once.
enum class BattlePassClaimMode { Single, UpToTier, UpToTierAllTracks, All, UponOpen, Auto };

// The state of one cell, which is one tier of one track.
enum class BattlePassTierState { Locked, Unclaimed, Claimed, NotPurchased };

} // namespace Qorv
