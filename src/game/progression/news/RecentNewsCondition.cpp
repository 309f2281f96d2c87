#include "game/progression/news/RecentNewsCondition.h"

#include "engine/reflection/Describe.h"
#include "framework/liveops/news/NewsDataVariable.h"
#include "framework/liveops/news/NewsManager.h"
#include "framework/persistence/timers/TimerUtils.h"

namespace Entities {

REGISTER_TYPE(RecentNewsCondition);

void RecentNewsCondition::Describe(TypeBuilder<RecentNewsCondition>& type) {
    type.Base<ABoolCondition>();
    type.Field("Pause", &RecentNewsCondition::Pause_);
}

bool RecentNewsCondition::GetValue() const {
    const auto news = AGame::Service<NewsManager>();
    if (!news || !news->Data()) return false;
    const TimeSpan sinceLast = TimerUtils::UtcNow() - news->Data()->LastOpened();
    // A clock that was set back must not silence the news until it has caught up.
    return sinceLast >= TimeSpan::Zero && sinceLast < Pause_.Value();
}

} // namespace Entities
