#pragma once
// Stands above the displays of rewards, and answers a tap on an item among them with the item's window. That window
// only informs, since the player may not own the item.

#include "framework/viewtree/ParentViewBehaviour.h"

namespace Qorv {
class WindowDefinition;
}

namespace Entities {

class RewardClickHandler : public ParentViewBehaviour {
public:
    static void Describe(TypeBuilder<RewardClickHandler>& type);

protected:
    void HandleGameEvent(std::string_view eventID, const Any& param, bool& stopPropagation) override;

private:
    Ref<WindowDefinition> WindowDefinition_; // Without it, such taps are swallowed.
};

} // namespace Entities
