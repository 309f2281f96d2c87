/*
 * Describes the common base of a board's rows to the reflection system as a scroll cell.
 */
#include "game/progression/leaderboards/view/ALeaderboardElementView.h"

#include "engine/reflection/Describe.h"

namespace Entities {

REGISTER_TYPE(ALeaderboardElementDisplay);

void ALeaderboardElementDisplay::Describe(TypeBuilder<ALeaderboardElementDisplay>& type) {
    type.Base<ScrollCellView>();
}

} // namespace Entities
