/*
 * Turns misuse of a weak listener into exceptions: a closure when it is made, a dead target when
 * it is called.
 */
#include "framework/core/signals/WeakEvent.h"

namespace Qorv {

AWeakDelegate::AWeakDelegate(const BaseCallback& weakListener) : listener_(weakListener) {
    if (listener_.IsClosure())
        throw InvalidOperationException("Delegate must not have its own closure, and must be a class-method");
}

void AWeakDelegate::RequireAlive() const {
    if (!IsAlive()) throw ObjectDisposedException("Cannot access a disposed object: Weak Target");
}

// Such a function counts as dead from the start, so its wrapper would only call the fallback.
void AWeakDelegate::RequireTarget() const {
    if (!listener_.IsBound()) throw ArgumentException("A function without a target object cannot be wrapped.");
}

} // namespace Qorv
