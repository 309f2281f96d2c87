#pragma once
// The game manager: the root component of the boot scene, with which every service registers and through which
// everybody finds it. It also drives what isn't a component: update and end-of-frame handlers, pause and quit, and
// callbacks from other threads.
//
// The static functions work on the current game manager. While there is none, and from the moment the application
// quits, they find nothing and change nothing.
//
// A service is found only by the exact type under which it was registered, usually its interface:
//   if (const auto ads = AGame::Service<IAds>()) ...
//   AGame::OnServiceWeak<IAds>(Bind<&Shop::OnAdsReady>(this));
//   const auto ads = co_await AGame::WaitForService<IAds>();

#include "engine/base/OrderedMap.h"
#include "framework/core/events/EventAggregator.h"
#include "framework/core/game/HandlerList.h"
#include "framework/core/services/IService.h"
#include "framework/core/services/ServiceWaits.h"

#include <functional>

namespace Engine {
class Camera;
class Canvas;
} // namespace Engine

namespace Qorv {

class EOFCallbacks;
class GameVersion;

class AGame : public Component {
public:
    using ServiceTable = OrderedMap<std::type_index, Ref<Object>>;
    // Keeps a key from being deduced from the service's own class.
    template <class T> using ServiceRef = std::type_identity_t<Ref<T>>;

    static void Describe(TypeBuilder<AGame>& type);

    // Logs a complaint when there is none.
    static Ref<AGame> Instance();
    static bool HasInstance();

    // Outlives its game manager, so that listeners can still take their leave.
    static const Ref<IGlobalEventAggregator>& GlobalEventAggregator();

    // Dispatched whenever a game manager is created; its listeners survive a reboot.
    static Signal<>& GameBootingStarted();
    static bool IsLoaded();
    static void IsLoaded(bool isLoaded);
    static Ref<IPromise<>> WhenLoadedPromise();

    virtual bool IsFirstOpenInCurrentVersion() = 0;
    virtual bool IsFirstOpen() = 0;
    const Ref<Qorv::GameVersion>& GameVersion() const { return GameVersion_; }
    void GameVersion(Ref<Qorv::GameVersion> version) { GameVersion_ = std::move(version); }
    void Reboot();

    // Registering. A second service under one key takes the place of the first, with an error.
    template <class T> static void RegisterService(const ServiceRef<T>& service) {
        RegisterService(typeid(T), service.AsObject());
    }
    template <class T> static bool UnregisterService(const ServiceRef<T>& service) {
        return UnregisterService(typeid(T), service.AsObject());
    }
    // Takes out whatever stands under the key.
    template <class T> static Ref<T> UnregisterService() { return UnregisterService(typeid(T)).template As<T>(); }
    // Also destroys the scene objects of the services that have one.
    static void ClearAllServices();

    // Looking up.
    template <class T> static Ref<T> Service() { return Service(typeid(T)).template As<T>(); }
    template <class T> static bool TryGetService(Ref<T>& service) { return bool(service = Service<T>()); }
    template <class... T> static bool TryGetServices(Ref<T>&... services) {
        return (int{TryGetService(services)} + ...) == sizeof...(T);
    }
    template <class T, class Cast> static bool TryGetServiceAndCast(Ref<Cast>& service) {
        return bool(service = Service(typeid(T)).template As<Cast>());
    }
    template <class T> static bool IsServiceRegistered() { return Services().contains(typeid(T)); }
    template <class T> static bool IsServiceRegisteredWith(const ServiceRef<T>& service) {
        return service && Service(typeid(T)) == service;
    }
    static const ServiceTable& Services();
    // The entries whose service is a T, whatever their key.
    template <class T> static std::vector<std::pair<std::type_index, Ref<T>>> ServicesOfType();

    // Waiting. Every callback runs at once if the service is there, and otherwise once, inside its registration. The
    // weak forms don't keep their listeners alive, and take only callbacks made with Bind.
    template <class T> static Ref<Promise<Ref<T>>> WhenService();
    template <class T> static Ref<WeakPromise<Ref<T>>> WhenServiceWeak();
    template <class T> static void OnServiceWeak(const Action<Ref<T>>& callback);
    template <class T> static void CancelOnServiceWeak(const Action<Ref<T>>& callback);
    template <class T> static void AddOnServiceCallback(const Action<Ref<T>>& callback);
    template <class T> static void RemoveOnServiceCallback(const Action<Ref<T>>& callback);
    // For tasks and routines alike.
    template <class T> static Task<Ref<T>> WaitForService();
    // None if the callback has run already.
    template <class... T>
    static Ref<AServicesAwaiter> OnServices(const std::type_identity_t<Action<Ref<T>...>>& callback);
    static void UnregisterServicesAwaiter(const Ref<AServicesAwaiter>& awaiter);

    // Handlers that are no services.
    static void AddUpdateHandler(const Ref<IUpdateHandler>& handler);
    static void RemoveUpdateHandler(const Ref<IUpdateHandler>& handler);
    static void AddApplicationPauseHandler(const Ref<IApplicationPauseHandler>& handler);
    static void RemoveApplicationPauseHandler(const Ref<IApplicationPauseHandler>& handler);
    static void AddApplicationQuitHandler(const Ref<IApplicationQuitHandler>& handler);
    static void RemoveApplicationQuitHandler(const Ref<IApplicationQuitHandler>& handler);
    static void AddServiceRegistrationHandler(const Ref<IServiceRegistrationHandler>& handler);
    static void RemoveServiceRegistrationHandler(const Ref<IServiceRegistrationHandler>& handler);
    void RegisterEndOfFrameHandler(const Ref<IOnEndOfFrameHandler>& handler);
    void UnregisterEndOfFrameHandler(const Ref<IOnEndOfFrameHandler>& handler);

    // Once at the end of this frame, however often an equal callback is added.
    static void AddEOFCallback(const Action<>& callback);
    static bool RemoveEOFCallback(const Action<>& callback);
    static bool ContainsEOFCallback(const Action<>& callback);

    // These two may be called on any thread. The callback runs at once on the main thread, and otherwise after the next
    // frame's update handlers. References belong to the main thread: another may move them along, but not copy them.
    static bool IsMainThread();
    static void CallOnMainThread(std::function<void()> callback);

    // The point of the canvas that covers what the camera sees at the position.
    static Vector3 TransformPositionToUISpace(Vector3 worldPosition, const Camera& worldCamera, const Canvas& canvas);

protected:
    void OnPlaced() override;
    void OnCreate() override;
    void OnStart() override;
    void OnAppQuit() override;
    void OnDestroy() override;

    virtual bool UseDontDestroyOnLoad() const = 0;
    virtual void Initialize();
    std::string LogHeader() const;

    // This game manager's own table, whether the application quits or not.
    void RegisterGameService(const std::type_info& key, const Ref<Object>& service);
    bool UnregisterGameService(const std::type_info& key, const Ref<Object>& service);
    Ref<Object> UnregisterGameService(const std::type_info& key);
    const ServiceTable& GameServices() const { return services_; }
    virtual Ref<Object> GetService(std::type_index key) const;
    virtual void OnServiceRegistered(const Ref<Object>& service, std::type_index key);
    virtual void OnServiceUnregistered(const Ref<Object>& service, std::type_index key);

private:
    // The one that the static functions work on, or null.
    static AGame* Current();
    static void DestroyInstance();

    static void RegisterService(const std::type_info& key, const Ref<Object>& service);
    static bool UnregisterService(const std::type_info& key, const Ref<Object>& service);
    static Ref<Object> UnregisterService(const std::type_info& key);
    static Ref<Object> Service(std::type_index key);
    void RegisterHandlers(const Ref<Object>& service);
    void RemoveService(const std::type_info& key, const Ref<Object>& service);

    void TellPauseHandlers(bool isPaused);
    Routine UpdateRoutine();
    void OnEndOfFrameHandleChange(IOnEndOfFrameHandler& sender, bool enabled);

    Ref<Qorv::GameVersion> GameVersion_;
    bool isLoaded_ = false;
    ServiceTable services_;
    ServiceWaits waits_;
    HandlerList<IApplicationPauseHandler> onPauseHandlers_;
    HandlerList<IApplicationQuitHandler> onQuitHandlers_;
    HandlerList<IUpdateHandler> onUpdateHandlers_;
    HandlerList<IServiceRegistrationHandler> serviceRegistrationHandlers_;
    HandlerList<IOnEndOfFrameHandler> onEndOfFrameActiveHandlers_;
    Ref<EOFCallbacks> eofCallbacks_;
};

template <class T> std::vector<std::pair<std::type_index, Ref<T>>> AGame::ServicesOfType() {
    std::vector<std::pair<std::type_index, Ref<T>>> found;
    for (const auto& [key, service] : Services())
        if (const Ref<T> typed = service.template As<T>()) found.emplace_back(key, typed);
    return found;
}

template <class T> Ref<Promise<Ref<T>>> AGame::WhenService() {
    const Ref<T> service = Service<T>();
    if (!service && Current()) return Current()->waits_.PromiseOf<T>();
    const auto promise = New<Promise<Ref<T>>>();
    if (service) promise->Dispatch(service);
    return promise;
}

template <class T> Ref<WeakPromise<Ref<T>>> AGame::WhenServiceWeak() {
    const Ref<T> service = Service<T>();
    if (!service && Current()) return Current()->waits_.WeakPromiseOf<T>();
    const auto promise = New<WeakPromise<Ref<T>>>();
    if (service) promise->Dispatch(service);
    return promise;
}

template <class T> void AGame::OnServiceWeak(const Action<Ref<T>>& callback) {
    if (const Ref<T> service = Service<T>())
        callback(service);
    else if (Current())
        Current()->waits_.WeakEventOf<T>().Register(callback);
}

template <class T> void AGame::CancelOnServiceWeak(const Action<Ref<T>>& callback) {
    if (Current()) Current()->waits_.WeakEventOf<T>().Unregister(callback);
}

template <class T> void AGame::AddOnServiceCallback(const Action<Ref<T>>& callback) {
    WhenService<T>()->Then(callback);
}

template <class T> void AGame::RemoveOnServiceCallback(const Action<Ref<T>>& callback) {
    WhenService<T>()->RemoveListener(callback);
}

template <class T> Task<Ref<T>> AGame::WaitForService() {
    const TaskSource<Ref<T>> source;
    WhenService<T>()->Then([source](Ref<T> service) { source.TrySetResult(service); });
    return source.GetTask();
}

template <class... T> Ref<AServicesAwaiter> AGame::OnServices(const std::type_identity_t<Action<Ref<T>...>>& callback) {
    if (!Current()) return nullptr;
    const auto awaiter = New<ServicesAwaiter<T...>>(callback, [] { return std::tuple(Service<T>()...); });
    awaiter->InvokeIfReady();
    if (!awaiter->IsValid()) return nullptr;
    Current()->waits_.Add(awaiter);
    return awaiter;
}

} // namespace Qorv
