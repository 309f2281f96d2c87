/*
 * Calls and clears the base listeners, the permanent ones before those that listen once.
 */
#include "engine/objects/Signal.h"

namespace Engine {

void BaseSignal::RemoveAllListeners() {
    baseListeners_.Clear();
    onceBaseListeners_.Clear();
}

void BaseSignal::DispatchToBaseListeners(std::span<const Any> arguments) {
    const Ref<Object> self(this);
    baseListeners_.Invoke(*this, arguments);
    // Skipped if a permanent listener destroyed the signal, as its members are gone then.
    if (self) std::exchange(onceBaseListeners_, {}).Invoke(*this, arguments);
}

} // namespace Engine
