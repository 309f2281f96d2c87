/*
 * Builds a battle's name from a Base64 MD5 hash of the user's ID and two timestamps, with what is
 * fought appended as plain text. The public constructors only format that text and delegate to the
 * private one, which asks the services.
 */
#include "game/battle/world/BattleId.h"

#include "engine/device/Crypto.h"
#include "engine/device/Encoding.h"
#include "framework/analytics/engagement/IEngagementTimeTracker.h"
#include "framework/core/game/AGame.h"
#include "framework/core/services/IQorvUserIDProvider.h"

namespace Entities {

// Timeline 1, age 2 against age 3 gives "001002003".
BattleId::BattleId(int timelineIndex, int ageIndex, int enemyAgeIndex)
    : BattleId(Format("{0:000}{1:000}{2:000}", timelineIndex, ageIndex, enemyAgeIndex)) {}

BattleId::BattleId(std::string_view dungeonId, int level) : BattleId(Format("{0}{1:000}", dungeonId, level)) {}

BattleId::BattleId(const std::string& whatIsFought) {
    const auto tracker = AGame::Service<IEngagementTimeTracker>();
    const std::string user = AGame::Service<IQorvUserIDProvider>()->GetQorvUserID();
    // Read once, so that the hash and the stored timestamp agree.
    roundCreationTimestamp_ = tracker->GetCurrentTimestamp();
    roundUniqueID_ =
        GetRoundHash(Format("{0}{1}{2}", user, tracker->TrackingStartTimestamp(), roundCreationTimestamp_)) +
        whatIsFought;
}

std::string BattleId::GetRoundHash(std::string_view data) {
    return Encoding::ToBase64(Crypto::Md5(data));
}

} // namespace Entities
