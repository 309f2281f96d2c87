/*
 * Holds the state of a promise and the listeners common to all value types. Those that must wait
 * are registered without duplicates; success and failure both end in the protected Finally, which
 * calls the last listeners and clears the lists.
 */
#include "framework/core/signals/WeakPromise.h"

namespace Qorv {

IBasePromise& WeakBasePromise::Progress(const Action<float>& listener) {
    onProgress_.RegisterUnique(listener);
    return *this;
}

IBasePromise& WeakBasePromise::Fail(const Action<std::exception_ptr>& listener) {
    // A fulfilled promise still registers the listener, since ReportFail can overturn it.
    if (!Failed()) {
        onFail_.RegisterUnique(listener);
        return *this;
    }
    const Ref<Object> staysDuringTheCall(this);
    listener(exception_);
    Finally();
    return *this;
}

IBasePromise& WeakBasePromise::Finally(const Action<>& listener) {
    if (Resolved())
        listener();
    else
        onFinally_.RegisterUnique(listener);
    return *this;
}

void WeakBasePromise::ReportFail(std::exception_ptr error) {
    const Ref<Object> staysDuringTheCall(this);
    exception_ = error;
    // Set before the dispatch, so that a listener calling Fail or Finally is answered at once.
    state_ = PromiseState::Failed;
    onFail_.Dispatch(error);
    Finally();
}

void WeakBasePromise::RemoveAllListeners() {
    onProgress_.UnregisterAll();
    onFail_.UnregisterAll();
    onFinally_.UnregisterAll();
}

bool WeakBasePromise::Fulfill() {
    if (Resolved()) return false;
    state_ = PromiseState::Fulfilled;
    return true;
}

void WeakBasePromise::Finally() {
    // Taken out first: a finally listener that calls Then would otherwise bring itself back for ever.
    std::exchange(onFinally_, {}).Dispatch();
    // Virtual: a WeakPromise drops its value listeners here too.
    RemoveAllListeners();
}

WaitForPromise::WaitForPromise(const Ref<IBasePromise>& promise) {
    promise->Finally(Bind<&WaitForPromise::OnPromise>(this));
}

} // namespace Qorv
