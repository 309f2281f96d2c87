/*
 * Keeps a callback's target and its share in the target's Life together. The main constructor
 * takes a hold or an observation and the destructor gives back the same kind, so hold_ must not
 * change alone while life_ is set. Copies take their own share; moves hand it over.
 */
#include "engine/objects/Callback.h"

namespace Engine {

BaseCallback::BaseCallback(Invoker invoker, const void* target, Life* life, Hold hold) noexcept {
    // With neither target nor life the callback stays empty, and the invoker is dropped.
    if (!target && !life) return;
    invoker_ = invoker;
    target_ = const_cast<void*>(target);
    life_ = life;
    hold_ = hold;
    if (!life_) return;
    if (hold_ == Hold::WeakTarget)
        life_->Observe();
    else
        life_->Retain();
}

BaseCallback::BaseCallback(const BaseCallback& other) noexcept
    : BaseCallback(other.invoker_, other.target_, other.life_, other.hold_) {}

// The emptied source has no life_, so its destructor releases nothing.
BaseCallback::BaseCallback(BaseCallback&& other) noexcept
    : invoker_(std::exchange(other.invoker_, nullptr)), target_(std::exchange(other.target_, nullptr)),
      life_(std::exchange(other.life_, nullptr)), hold_(std::exchange(other.hold_, Hold::Nothing)) {}

// The by-value argument carries the old share away and releases it after the swap, so
// self-assignment works.
BaseCallback& BaseCallback::operator=(BaseCallback other) noexcept {
    std::swap(invoker_, other.invoker_);
    std::swap(target_, other.target_);
    std::swap(life_, other.life_);
    std::swap(hold_, other.hold_);
    return *this;
}

BaseCallback::~BaseCallback() {
    if (!life_) return;
    if (hold_ == Hold::WeakTarget)
        life_->StopObserving();
    else
        life_->Release();
}

bool BaseCallback::operator==(const BaseCallback& other) const noexcept {
    // With a life, the target pointer isn't compared. hold_ is left out, so a weakened callback
    // still equals its strong copy.
    return invoker_ == other.invoker_ && life_ == other.life_ && (life_ || target_ == other.target_);
}

void BaseCallback::Weaken() noexcept {
    // The replacement starts observing before the old hold is released.
    if (hold_ == Hold::Target) *this = BaseCallback(invoker_, target_, life_, Hold::WeakTarget);
}

} // namespace Engine
