/*
 * Keeps the pinned entries in a sorted set without duplicates, and the position as JSON in the
 * preferences under PanelKey.
 */
#include "framework/ui/cheats/CheatsCustomPanel.h"

#include "engine/device/Preferences.h"
#include "engine/serialization/JsonSerializer.h"

namespace Qorv {

void CheatsCustomPanel::AddLog(const std::string& log) {
    if (log.empty()) return;
    logs_.insert(log);
    onEntriesChanged_.Dispatch();
}

void CheatsCustomPanel::RemoveLog(const std::string& log) {
    // erase returns 0 for an unknown entry, so the listeners hear nothing then.
    if (logs_.erase(log) > 0) onEntriesChanged_.Dispatch();
}

Vector2 CheatsCustomPanel::CustomPosition() const {
    return JsonSerializer().Deserialize<Vector2>(Preferences::GetString(PanelKey(), R"({"x":0.0,"y":0.0})"));
}

void CheatsCustomPanel::CustomPosition(Vector2 position) {
    Preferences::SetString(PanelKey(), JsonSerializer().Serialize(position));
}

} // namespace Qorv
