/*
 * Handles what doesn't depend on a promise's values: progress, failure and the end. A failure sets
 * the state and the error, calls its listeners, and leaves it to Conclude to call the final ones
 * and drop them all.
 */
#include "engine/objects/Promise.h"

namespace Engine {

IBasePromise& BasePromise::Progress(const Action<float>& listener) {
    if (state_ == PromiseState::Pending) onProgress_.AddUnique(listener);
    return *this;
}

IBasePromise& BasePromise::Fail(const Action<std::exception_ptr>& listener) {
    if (state_ == PromiseState::Failed) listener(error_);
    if (state_ == PromiseState::Pending) onFail_.AddUnique(listener);
    return *this;
}

IBasePromise& BasePromise::Finally(const Action<>& listener) {
    if (state_ == PromiseState::Pending)
        onFinally_.AddUnique(listener);
    else
        listener();
    return *this;
}

void BasePromise::ReportFail(std::exception_ptr error) {
    if (state_ != PromiseState::Pending) return;
    // A listener may drop the last Ref to this promise, which Conclude still needs.
    const Ref<Object> staysDuringTheCall(this);
    state_ = PromiseState::Failed;
    error_ = error;
    onFail_.Invoke(error);
    Conclude();
}

void BasePromise::ReportProgress(float progress) {
    onProgress_.Invoke(progress);
}

void BasePromise::RemoveAllListeners() {
    onProgress_.Clear();
    onFail_.Clear();
    onFinally_.Clear();
}

void BasePromise::Conclude() {
    onFinally_.Invoke();
    // Virtual, so a Promise drops its fulfilment listeners here too.
    RemoveAllListeners();
}

} // namespace Engine
