#pragma once
// A small panel to which a tester pins entries. It remembers between runs where it was dragged to.

#include "engine/Engine.h"

#include <set>

namespace Qorv {

class CheatsCustomPanel {
public:
    explicit CheatsCustomPanel(std::string panelName) : panelName_(std::move(panelName)) {}

    const std::string& PanelName() const { return panelName_; }
    std::string PanelKey() const { return "CheatsPanelPos_" + panelName_; }

    const std::set<std::string>& Entries() const { return logs_; }
    Signal<>& OnEntriesChanged() { return onEntriesChanged_; }
    // Tells of a change even if the entry was there.
    void AddLog(const std::string& log);
    void RemoveLog(const std::string& log);

    Vector2 CustomPosition() const;
    void CustomPosition(Vector2 position);

private:
    std::string panelName_;
    std::set<std::string> logs_;
    Signal<> onEntriesChanged_;
};

} // namespace Qorv
