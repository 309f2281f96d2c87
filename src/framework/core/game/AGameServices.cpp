// The game manager's service table.

#include "framework/core/game/AGame.h"

#include "framework/utils/logging/Debug.h"
#include "framework/utils/logging/HT.h"

namespace Qorv {

// The check for a game comes first: without one the call is dropped silently, even for a null
// service. With a game, a null service throws.
void AGame::RegisterService(const std::type_info& key, const Ref<Object>& service) {
    AGame* game = Current();
    if (!game) return;
    if (!service)
        throw Exception(Format("[AGame] RegisterService<{0}> - Service is null", HT::Bold(Engine::TypeName(key))));
    game->RegisterGameService(key, service);
}

// A second service under the same key is reported but not refused: it takes the key over. The two
// errors carry the new and the existing object, so that both can be found from the log.
void AGame::RegisterGameService(const std::type_info& key, const Ref<Object>& service) {
    if (const Ref<Object>* existing = services_.Find(key)) {
        const std::string& name = Engine::TypeName(key);
        Debug::LogErrorFormat(service,
                              "{0}Service of type {1} already registered. (See next log to ping existing service.)",
                              LogHeader(), name);
        Debug::LogErrorFormat(*existing, "{0}Tap to ping existing service of type {1}", LogHeader(), name);
    }
    // The table is filled before anybody is told, so a waiter or handler that looks the key up in
    // its callback finds the new service.
    services_.insert_or_assign(key, service);
    RegisterHandlers(service);
    waits_.OnRegistered(service, key);
    OnServiceRegistered(service, key);
}

// As gives null for an interface that the service lacks, and Add passes over null. End-of-frame
// handlers have a registration method of their own, hence the explicit check.
void AGame::RegisterHandlers(const Ref<Object>& service) {
    onPauseHandlers_.Add(service.As<IApplicationPauseHandler>());
    onUpdateHandlers_.Add(service.As<IUpdateHandler>());
    if (const auto handler = service.As<IOnEndOfFrameHandler>()) RegisterEndOfFrameHandler(handler);
    onQuitHandlers_.Add(service.As<IApplicationQuitHandler>());
    serviceRegistrationHandlers_.Add(service.As<IServiceRegistrationHandler>());
}

// On registration the service is already in the handler list, so one that implements
// IServiceRegistrationHandler hears of itself too. The walk is unguarded: an exception leaves
// RegisterService with the service already in the table.
void AGame::OnServiceRegistered(const Ref<Object>& service, std::type_index key) {
    serviceRegistrationHandlers_.ForEach(
        [&](IServiceRegistrationHandler& handler) { handler.OnServiceRegistered(service, key); });
}

bool AGame::UnregisterService(const std::type_info& key, const Ref<Object>& service) {
    AGame* game = Current();
    return game && game->UnregisterGameService(key, service);
}

// Removes the service only if the key still holds this very object. If B has replaced A, a late
// call with A warns, returns false and leaves B in place. The null check is needed because null
// would equal the look-up of an absent key.
bool AGame::UnregisterGameService(const std::type_info& key, const Ref<Object>& service) {
    if (!service || GetService(key) != service) {
        Debug::LogWarningFormat("{0}in UnregisterGameService() - Trying to unregister a service of type '{1}' which is "
                                "not registered.",
                                LogHeader(), HT::Bold(Engine::TypeName(key)));
        return false;
    }
    RemoveService(key, service);
    waits_.OnUnregistered(service);
    return true;
}

Ref<Object> AGame::UnregisterService(const std::type_info& key) {
    AGame* game = Current();
    return game ? game->UnregisterGameService(key) : nullptr;
}

Ref<Object> AGame::UnregisterGameService(const std::type_info& key) {
    // A copy, not a reference into the table: RemoveService erases the entry and still passes the
    // service on afterwards.
    const Ref<Object> service = GetService(key);
    if (service)
        RemoveService(key, service);
    else
        Debug::LogWarningFormat("{0}Trying to unregister a service ({1}) which has not been registered", LogHeader(),
                                HT::Bold(Engine::TypeName(key)));
    return service;
}

// Mirrors RegisterHandlers, one list entry for one registration. The service leaves the lists and
// the table before the others are told, so a service registered once doesn't hear of its own
// removal, and a look-up of the key finds nothing by then.
void AGame::RemoveService(const std::type_info& key, const Ref<Object>& service) {
    onPauseHandlers_.Remove(service.As<IApplicationPauseHandler>());
    onUpdateHandlers_.Remove(service.As<IUpdateHandler>());
    if (const auto handler = service.As<IOnEndOfFrameHandler>()) UnregisterEndOfFrameHandler(handler);
    onQuitHandlers_.Remove(service.As<IApplicationQuitHandler>());
    serviceRegistrationHandlers_.Remove(service.As<IServiceRegistrationHandler>());
    services_.erase(key);
    OnServiceUnregistered(service, key);
}

void AGame::OnServiceUnregistered(const Ref<Object>& service, std::type_index key) {
    serviceRegistrationHandlers_.ForEach(
        [&](IServiceRegistrationHandler& handler) { handler.OnServiceUnregistered(service, key); });
}

// Empties the table without going through RemoveService, so registration handlers aren't told from
// here. For a component, the whole scene object that carries it is destroyed; other services only
// lose the table's reference.
void AGame::ClearAllServices() {
    const Ref<AGame> game = Instance();
    if (!game) return;
    for (const auto& [key, service] : game->services_)
        if (const auto component = service.As<Component>()) Destroy(Ref(&component->GetObject()));
    game->services_.clear();
}

Ref<Object> AGame::Service(std::type_index key) {
    const AGame* game = Current();
    return game ? game->GetService(key) : nullptr;
}

Ref<Object> AGame::GetService(std::type_index key) const {
    const Ref<Object>* service = services_.Find(key);
    return service ? *service : nullptr;
}

// Refers to the live table, or to a shared empty one if there is no game, so callers can loop
// without a check. The reference must not be kept beyond the game's life.
const AGame::ServiceTable& AGame::Services() {
    static const ServiceTable none;
    const AGame* game = Current();
    return game ? game->services_ : none;
}

void AGame::UnregisterServicesAwaiter(const Ref<AServicesAwaiter>& awaiter) {
    if (awaiter) awaiter->Dispose();
}

} // namespace Qorv
