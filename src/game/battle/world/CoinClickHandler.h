#pragma once
// A coin that lies on the lane, or flies to the counter. It carries the amount that the counter has yet to show, and
// tells the LevelWorld when a finger comes down on it.

#include "engine/events/PointerEvent.h"
#include "framework/currency/pockets/CurrencyPocket.h"

namespace Entities {

class CoinClickHandler : public Component, public virtual IPointerDownHandler {
public:
    using ChangeEntry = CurrencyPocketChangeEntry<int>;

    static void Describe(TypeBuilder<CoinClickHandler>& type);

    // The root of the coin's template, which goes back to the pool.
    const Ref<SceneObject>& Parent() const { return Parent_; }
    const ChangeEntry& CoinChangeEntry() const { return changeEntry_; }
    void CoinChangeEntry(const ChangeEntry& entry) { changeEntry_ = entry; }
    Event<CoinClickHandler&>& CoinClickedAction() { return onClicked_; }

    void OnPointerDown(PointerEvent& event) override;

private:
    Ref<SceneObject> Parent_;
    ChangeEntry changeEntry_ = ChangeEntry::GetInvalid();
    Event<CoinClickHandler&> onClicked_;
};

} // namespace Entities
