/*
 * Passes each registration on to those who wait for it and drops the waits that are over.
 */
#include "framework/core/services/ServiceWaits.h"

namespace Qorv {

void ServiceWaits::Add(const Ref<AServicesAwaiter>& awaiter) {
    servicesAwaiters_.push_back(awaiter);
}

void ServiceWaits::OnRegistered(const Ref<Object>& service, std::type_index key) {
    ProcessServicesAwaiters(service, true);
    // Taken out of the map before the dispatch, so each wait is fulfilled once and a callback can
    // start a new one under the same key.
    for (Casters* casters : {&promises_, &weakPromises_, &weakEvents_})
        if (const auto entry = casters->extract(key)) entry.mapped().dispatch(*entry.mapped().target, service);
}

void ServiceWaits::OnUnregistered(const Ref<Object>& service) {
    ProcessServicesAwaiters(service, false);
}

void ServiceWaits::ProcessServicesAwaiters(const Ref<Object>& service, bool registered) {
    // A copy, since the callbacks may add awaiters, dispose of them and register services.
    for (const Ref<AServicesAwaiter>& awaiter : std::vector(servicesAwaiters_.rbegin(), servicesAwaiters_.rend()))
        awaiter->SetServiceReadyState(service, registered);
    // After the loop, so that awaiters which ended during it go too.
    std::erase_if(servicesAwaiters_, [](const Ref<AServicesAwaiter>& awaiter) { return !awaiter->IsValid(); });
}

} // namespace Qorv
