/*
 * Hooks itself to the items that enter the pool and forwards their events through its own signals.
 * The base calls OnIncluded for an item, which adds the handlers; a click or hold then goes out
 * with the typed item and, if the index signal was asked for, again with the item's position.
 * Dispose undoes the hooks before the base forgets the items.
 */
#pragma once
// A dynamic list that passes on the clicks and holds of its items, so that its owner listens in one place.

#include "framework/ui/lists/DynamicStagelList.h"

namespace Qorv {

// The sender, and whatever it has to say.
using ItemEvent = Event<const Ref<Object>&, const Any&>;

class IClickableComponent {
public:
    virtual ~IClickableComponent() = default;
    virtual ItemEvent& OnClicked() = 0;
};

// Optional for an item: the list asks for it at run time, while OnClicked is called on T directly
// and must exist.
class IClickAndHoldComponent {
public:
    virtual ~IClickAndHoldComponent() = default;
    virtual ItemEvent& OnHold() = 0;
};

template <class T> class DynamicButtonList : public DynamicStagelList<T> {
public:
    using ItemSignal = Signal<const Ref<T>&, const Any&>;
    using IndexSignal = Signal<int, const Any&>;
    using DynamicStagelList<T>::DynamicStagelList;

    ItemSignal& OnButtonClicked() { return onClicked_; }
    ItemSignal& OnButtonHold() { return onHold_; }
    // Created at the first request, which also switches on the index lookup in HandleClick.
    // Dispose destroys the signal, so a reference kept from before is invalid afterwards.
    IndexSignal& OnButtonClickedIndex() { return onClickedIndex_ ? *onClickedIndex_ : onClickedIndex_.emplace(); }
    IndexSignal& OnButtonHoldIndex() { return onHoldIndex_ ? *onHoldIndex_ : onHoldIndex_.emplace(); }

    void RegisterClickListener(const Ref<T>& item) {
        item->OnClicked().Add(Bind<&DynamicButtonList::HandleClick>(this));
        if (const auto holdable = item.template As<IClickAndHoldComponent>())
            holdable->OnHold().Add(Bind<&DynamicButtonList::HandleHold>(this));
    }
    void UnregisterClickListener(const Ref<T>& item) {
        if (item) item->OnClicked().Remove(Bind<&DynamicButtonList::HandleClick>(this));
        if (const auto holdable = item.template As<IClickAndHoldComponent>())
            holdable->OnHold().Remove(Bind<&DynamicButtonList::HandleHold>(this));
    }
    void UnregisterAllListeners() {
        for (const Ref<T>& item : *this)
            UnregisterClickListener(item);
    }

    void Dispose() override {
        // Comes before the base's Dispose, which empties the list: after it the loop would find no
        // items, and those still in the scene would keep handlers bound to this list.
        UnregisterAllListeners();
        onClicked_.RemoveAllListeners();
        onHold_.RemoveAllListeners();
        onClickedIndex_.reset();
        onHoldIndex_.reset();
        DynamicStagelList<T>::Dispose();
    }

private:
    void OnIncluded(const Ref<T>& item) override { RegisterClickListener(item); }

    void HandleClick(const Ref<Object>& sender, const Any& arguments) {
        onClicked_.Dispatch(sender.As<T>(), arguments);
        if (onClickedIndex_) onClickedIndex_->Dispatch(IndexOf(sender, "Clicked button not found"), arguments);
    }
    void HandleHold(const Ref<Object>& sender, const Any& arguments) {
        onHold_.Dispatch(sender.As<T>(), arguments);
        if (onHoldIndex_) onHoldIndex_->Dispatch(IndexOf(sender, "Held button not found"), arguments);
    }
    int IndexOf(const Ref<Object>& sender, const char* complaint) const {
        // The sender has to be the item itself; its distance from the start is the index, so the
        // third item yields 2.
        const auto found = std::find(this->begin(), this->end(), sender);
        if (found == this->end()) throw InvalidOperationException(complaint);
        return static_cast<int>(found - this->begin());
    }

    ItemSignal onClicked_, onHold_;
    // Only once somebody asks for indices is a sender outside the list an error.
    std::optional<IndexSignal> onClickedIndex_, onHoldIndex_;
};

} // namespace Qorv
