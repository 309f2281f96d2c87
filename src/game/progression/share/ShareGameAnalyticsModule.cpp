/*
 * Listens for the opening of the share window and for the result of an attempt, and logs an
 * analytics event for each, the second with the result as text.
 */
#include "game/progression/share/ShareGameAnalyticsModule.h"

#include "engine/reflection/Describe.h"

namespace Entities {

REGISTER_SUBTYPE(ShareGameAnalyticsModule, AAnalyticsModule);

void ShareGameAnalyticsModule::RegisterListeners() {
    RegisterEventHandler<EventShareGameWindowOpened>(Bind<&ShareGameAnalyticsModule::OnWindowOpened>(this));
    RegisterEventHandler<EventShareGameResult>(Bind<&ShareGameAnalyticsModule::OnResult>(this));
}

void ShareGameAnalyticsModule::OnWindowOpened(EventShareGameWindowOpened) {
    LogEvent(EVENT_SHARE_GAME_SHOWN);
}

// ShareGameManager::ReportIgnored triggers the same event, so Ignored is logged here too.
void ShareGameAnalyticsModule::OnResult(EventShareGameResult result) {
    LogEvent(EVENT_SHARE_GAME_RESULT).Param(PARAM_SHARE_RESULT, Engine::ToString(result.Result));
}

} // namespace Entities
