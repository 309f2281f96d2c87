#pragma once
// Logs that the game proposed to share it, and how each attempt ended.

#include "framework/analytics/AAnalyticsModule.h"
#include "game/progression/share/ShareGameEvents.h"

namespace Entities {

class ShareGameAnalyticsModule : public AAnalyticsModule {
public:
    static constexpr const char* EVENT_SHARE_GAME_SHOWN = "share_game_shown";
    static constexpr const char* EVENT_SHARE_GAME_RESULT = "share_game_result";
    static constexpr const char* PARAM_SHARE_RESULT = "share_result";

protected:
    void RegisterListeners() override;

private:
    void OnWindowOpened(EventShareGameWindowOpened);
    void OnResult(EventShareGameResult result);
};

} // namespace Entities
