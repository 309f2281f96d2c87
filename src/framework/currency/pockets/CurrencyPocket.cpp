/*
 * Keeps the stored and the display value of a pocket and signals each with its difference and new
 * value. A stored change goes from Set to DispatchChange and comes back as an entry; the display
 * value stays behind until that entry is used.
 */
#include "framework/currency/pockets/CurrencyPocket.h"

#include "engine/base/Logger.h"

namespace Qorv {

void ACurrencyPocket<>::Dispose() {
    definition_ = nullptr;
    storage_ = nullptr;
}

template <class T>
ACurrencyPocket<T>::ACurrencyPocket(CurrencyRef definition, Ref<CurrencyPocketSO<T>> item,
                                    const Ref<IDirtyFlag>& storage)
    : ACurrencyPocket<>(std::move(definition), storage), item_(std::move(item)) {}

template <class T> std::string ACurrencyPocket<T>::ToString() const {
    return CurrencyAmountCast()->ToString();
}

template <class T> Ref<CurrencyAmount<T>> ACurrencyPocket<T>::CurrencyAmountCast() const {
    return Qorv::CurrencyAmount<T>::CreateNew(Definition(), Value());
}

template <class T> CurrencyPocketChangeEntry<T> ACurrencyPocket<T>::Set(T value) {
    // Read before the write, for the difference: from 10 to 7 the entry carries -3 and 7.
    const T previous = Value();
    item_->Value(value);
    return DispatchChange(value - previous);
}

template <class T> CurrencyPocketChangeEntry<T> ACurrencyPocket<T>::DispatchChange(T changeDelta) {
    // Built before the signal, so the caller gets the numbers of this change even if a listener
    // changes the balance again.
    const Entry entry({changeDelta, Value()}, this);
    // Even if a listener fails, the balance has to be saved, and the player has to get what they have paid for.
    Logger::Guard([&] { onChange_.Dispatch(*this, entry.CurrencyChange()); });
    return entry;
}

template <class T> Ref<CurrencyAmount<T>> ACurrencyPocket<T>::DisplayCurrencyCast() const {
    return Qorv::CurrencyAmount<T>::CreateNew(Definition(), displayValue_);
}

template <class T> void ACurrencyPocket<T>::SetDisplayValue(T value) {
    // The new value is in place before the signal, so a listener that asks the pocket already sees
    // it.
    const T previous = std::exchange(displayValue_, value);
    Logger::Guard([&] { onDisplayValueChange_.Dispatch(*this, {value - previous, value}); });
}

template <class T> T ACurrencyPocket<T>::AddDisplayValue(T value) {
    SetDisplayValue(displayValue_ + value);
    return displayValue_;
}

template <class T> void ACurrencyPocket<T>::SyncDisplayValue(Notify notify) {
    // With a signal it goes through the virtual SetDisplayValue, so overrides take part; without
    // one the field is written directly and they are passed by.
    if (notify == Notify::Yes)
        SetDisplayValue(Value());
    else
        displayValue_ = Value();
}

template <class T> void ACurrencyPocket<T>::RegisterCurrencyAnimatedChangeHandler(const Handler& handler) {
    // Add doesn't look for duplicates. A handler listed twice would be offered each change twice
    // and could animate it twice.
    if (!handlers_.Contains(handler)) handlers_.Add(handler);
}

template <class T> void ACurrencyPocket<T>::Dispose() {
    // The item stays, so Value can still be read, but Definition is null from here on.
    ACurrencyPocket<>::Dispose();
    handlers_.Clear();
    onChange_.RemoveAllListeners();
    onDisplayValueChange_.RemoveAllListeners();
}

template class ACurrencyPocket<int>;
template class ACurrencyPocket<double>;

} // namespace Qorv
