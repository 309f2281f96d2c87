#pragma once
// The child display through which an item is tapped. Windows and slots reach it with TryGetChildDisplay.

#include "framework/inventory/items/IItemInstance.h"

namespace Qorv {

class IItemButtonDisplay {
public:
    using ClickEvent = Event<const Ref<IItemButtonDisplay>&, const Ref<IItemInstance>&>;

    virtual ~IItemButtonDisplay() = default;

    // Whether a tap also climbs the view tree as an event.
    virtual bool IsClickedGameEventDispatchEnabled() const = 0;
    virtual void IsClickedGameEventDispatchEnabled(bool isEnabled) = 0;
    virtual bool Interactable() const = 0;
    virtual void Interactable(bool isInteractable) = 0;
    // Carries this display and its item, which may be none. Displays are recycled, so listen with AddUnique.
    virtual ClickEvent& OnItemClickEvent() = 0;
};

} // namespace Qorv
