/*
 * Runs a trigger's delayed sync and counts the waits in progress for IsWaiting.
 */
#include "framework/online/cloudsave/triggers/ASyncTrigger.h"

#include "engine/base/Finally.h"
#include "engine/reflection/Describe.h"

namespace Qorv {

REGISTER_TYPE(ASyncTrigger);

void ASyncTrigger::Describe(TypeBuilder<ASyncTrigger>&) {}

Task<> ASyncTrigger::WaitAndTriggerSync(Wait wait) {
    ++runningWaits_;
    // The count drops only after TriggerSync returns, so IsWaiting is still true inside its
    // handlers.
    const Finally end([this] { --runningWaits_; });
    co_await std::move(wait).Unless(cancellation_.Token());
    TriggerSync();
}

} // namespace Qorv
