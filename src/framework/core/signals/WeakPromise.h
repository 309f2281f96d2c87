#pragma once
// A promise that keeps none of those who wait for it alive, and can stand wherever another promise does. Its listeners
// sit in weak events, so one that has to wait must be made with Bind, and the newest is called first.
//
// WaitForPromise lets a routine wait for a promise of any kind: `co_await Wait::For(New<WaitForPromise>(promise));`

#include "framework/core/signals/WeakEvent.h"

namespace Qorv {

class WeakBasePromise : public Object, public virtual IBasePromise {
public:
    IBasePromise& Progress(const Action<float>& listener) override;
    IBasePromise& Fail(const Action<std::exception_ptr>& listener) override;
    IBasePromise& Finally(const Action<>& listener) override;

    // Also overturns a fulfilment.
    void ReportFail(std::exception_ptr error) override;
    void ReportProgress(float progress) override { onProgress_.Dispatch(progress); }

    void RemoveAllListeners() override;
    void RemoveProgressListeners() override { onProgress_.UnregisterAll(); }
    void RemoveFailListeners() override { onFail_.UnregisterAll(); }
    PromiseState State() const override { return state_; }

protected:
    bool Pending() const { return state_ == PromiseState::Pending; }
    bool Resolved() const { return !Pending(); }
    bool Fulfilled() const { return state_ == PromiseState::Fulfilled; }
    bool Failed() const { return state_ == PromiseState::Failed; }

    // False if the promise was resolved before.
    bool Fulfill();
    // Calls the finally listeners and lets go of everybody.
    void Finally();

private:
    WeakEvent<float> onProgress_;
    WeakEvent<std::exception_ptr> onFail_;
    WeakEvent<> onFinally_;
    std::exception_ptr exception_;
    PromiseState state_ = PromiseState::Pending;
};

template <class... Values> class WeakPromise : public WeakBasePromise, public virtual IPromise<Values...> {
public:
    IPromise<Values...>& Then(const Action<Values...>& listener) override {
        if (Pending()) weakEvent_.RegisterUnique(listener);
        if (!Fulfilled()) return *this;
        const Ref<Object> staysDuringTheCall(this);
        std::apply(listener, *values_);
        Finally();
        return *this;
    }

    void Dispatch(Values... values) override {
        const Ref<Object> staysDuringTheCall(this);
        const bool isFirst = Fulfill();
        if (isFirst) {
            values_.emplace(values...);
            weakEvent_.Dispatch(values...);
        }
        if (isFirst || sizeof...(Values) == 0) Finally();
    }

    void RemoveListener(const Action<Values...>& listener) override { weakEvent_.Unregister(listener); }
    int ListenerCount() const override { return weakEvent_.LiveListenerCount(); }

    void RemoveAllListeners() override {
        WeakBasePromise::RemoveAllListeners();
        weakEvent_.UnregisterAll();
    }

private:
    WeakEvent<Values...> weakEvent_;
    std::optional<std::tuple<std::decay_t<Values>...>> values_;
};

class WaitForPromise : public Object, public virtual ICustomWait {
public:
    explicit WaitForPromise(const Ref<IBasePromise>& promise);

    bool KeepWaiting() override { return !completed_; }

private:
    void OnPromise() { completed_ = true; }

    bool completed_ = false;
};

} // namespace Qorv
