#include "engine/objects/Event.h"

#include <algorithm>

namespace Engine {

int BaseEvent::Count() const {
    if (!listeners_) return 0;
    return static_cast<int>(
        std::ranges::count_if(listeners_->callbacks, [](const BaseCallback& listener) { return bool(listener); }));
}

void BaseEvent::Add(const BaseCallback& listener) {
    if (!listener) return;
    std::vector<BaseCallback>& callbacks = ListToChange();
    // Listeners that died without saying goodbye would pile up on a long-lived event.
    std::erase_if(callbacks, [](const BaseCallback& other) { return !other; });
    callbacks.push_back(listener);
}

void BaseEvent::Remove(const BaseCallback& listener) {
    if (!Contains(listener)) return;
    std::vector<BaseCallback>& callbacks = ListToChange();
    const auto latest = std::find(callbacks.rbegin(), callbacks.rend(), listener);
    // It may hold the last reference to its target, whose destructor may come back to this event.
    const BaseCallback removed = std::move(*latest);
    callbacks.erase(std::next(latest).base());
}

bool BaseEvent::Contains(const BaseCallback& listener) const {
    return listeners_ && std::ranges::find(listeners_->callbacks, listener) != listeners_->callbacks.end();
}

std::vector<BaseCallback>& BaseEvent::ListToChange() {
    if (!listeners_)
        listeners_ = New<Listeners>();
    else if (listeners_.GetLife()->references > 1)
        listeners_ = New<Listeners>(*listeners_);
    return listeners_->callbacks;
}

} // namespace Engine
