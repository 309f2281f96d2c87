/*
 * Carries a change of a balance to the display. An entry offers its change through the pocket to
 * the registered handlers, and moves the display value itself if none takes it. Handlers are held
 * weakly: dead ones are skipped during an offer and swept out when another is added.
 */
#include "framework/currency/pockets/CurrencyChange.h"

#include "framework/currency/pockets/CurrencyPocket.h"

namespace Qorv {

template <class T> void CurrencyAnimatedChangeHandlers<T>::Add(const Handler& handler) {
    std::erase_if(handlers_, [](const auto& earlier) { return !earlier; });
    handlers_.push_back(handler);
}

template <class T> void CurrencyAnimatedChangeHandlers<T>::Remove(const Handler& handler) {
    if (const auto found = std::ranges::find(handlers_, WeakRef(handler)); found != handlers_.end())
        handlers_.erase(found);
}

template <class T>
bool CurrencyAnimatedChangeHandlers<T>::Offer(ACurrencyPocket<T>& pocket,
                                              const CurrencyAnimatedChange<T>& change) const {
    bool isTaken = false;
    // Walks a copy, because a handler may register or unregister handlers during its call, which
    // would invalidate the iteration.
    for (const auto& handler : std::vector(handlers_))
        if (handler) isTaken |= handler->TryHandleCurrencyAnimatedChange(pocket, change);
    return isTaken;
}

void IUpdateCurrencyDisplayValue::Animate(const Ref<Component>& from, float delay) const {
    // Without a component the change still animates, only with no start position.
    Animate(from ? std::optional(from->GetTransform().Position()) : std::nullopt, delay);
}

void IUpdateCurrencyDisplayValue::Animate(const Ref<SceneObject>& from, float delay) const {
    Animate(from->GetTransform().Position(), delay);
}

template <class T> Ref<ACurrencyPocket<>> CurrencyPocketChangeEntry<T>::CurrencyPocket() const {
    return pocket_;
}

template <class T> void CurrencyPocketChangeEntry<T>::ApplyToDisplayValue() const {
    if (pocket_) pocket_->ApplyChangeToDisplayValue(change_);
}

template <class T> void CurrencyPocketChangeEntry<T>::Animate(std::optional<Vector3> fromPosition, float delay) const {
    // An entry without a pocket stops at the first test, so it is neither offered nor applied.
    if (pocket_ && !pocket_->TryPerformCurrencyAnimatedChange({change_, fromPosition, delay})) ApplyToDisplayValue();
}

// The template bodies are only in this file, so another number type needs its own lines here to
// link.
template class CurrencyAnimatedChangeHandlers<int>;
template class CurrencyAnimatedChangeHandlers<double>;
template class CurrencyPocketChangeEntry<int>;
template class CurrencyPocketChangeEntry<double>;

} // namespace Qorv
