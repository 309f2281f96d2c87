#pragma once
// Whether the trailer may promise a reward.

#include "standins/StandIns.h"

namespace StandIns {

enum class TrailerKind { Rewarded, Unrewarded };

} // namespace StandIns
