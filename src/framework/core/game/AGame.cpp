// The game manager's life and its frame. Its service table is in AGameServices.cpp.

#include "framework/core/game/AGame.h"

#include "engine/app/Application.h"
#include "engine/canvas/Canvas.h"
#include "engine/reflection/Describe.h"
#include "engine/rendering/Camera.h"
#include "framework/core/game/AEndOfFrameHandler.h"
#include "framework/core/game/GameRebootUtility.h"
#include "framework/core/versions/GameVersion.h"
#include "framework/utils/logging/Debug.h"

#include <atomic>
#include <mutex>
#include <thread>

namespace Qorv {
namespace {

// Callbacks on their way from any thread to the main thread.
class MainThreadQueue {
public:
    void Add(std::function<void()> callback) {
        const std::scoped_lock locked(lock_);
        callbacks_.push_back(std::move(callback));
    }

    // Empties the queue under the lock but leaves the calling to the caller. A callback can thus
    // add another without a deadlock, and that one waits for the next TakeAll.
    std::vector<std::function<void()>> TakeAll() {
        const std::scoped_lock locked(lock_);
        return std::exchange(callbacks_, {});
    }

private:
    std::mutex lock_;
    std::vector<std::function<void()>> callbacks_;
};

Ref<AGame> instance;
Ref<IGlobalEventAggregator> globalEventAggregator;
Ref<Promise<>> whenLoadedPromise;
// Atomic, like the thread id below, because CallOnMainThread reads both on whatever thread it is
// called.
std::atomic<bool> applicationIsQuitting = false;
std::atomic<std::thread::id> mainThread;
MainThreadQueue oneTimeUpdateCallbacks;

// Most handlers switch themselves off once they have nothing more to do. They leave the list only after the walk, which
// would otherwise miss the handler behind them.
void CallEndOfFrameHandlers(HandlerList<IOnEndOfFrameHandler>& handlers) {
    handlers.ForEachGuarded([](IOnEndOfFrameHandler& handler) {
        if (handler.EndOfFrameCallbackEnabled()) handler.OnEndOfFrame();
    });
    std::vector<Ref<IOnEndOfFrameHandler>> idle;
    // The flags are read again after the whole walk, so a handler that a later one switched back
    // on stays in the list.
    handlers.ForEach([&](IOnEndOfFrameHandler& handler) {
        if (!handler.EndOfFrameCallbackEnabled()) idle.push_back(&handler);
    });
    for (const Ref<IOnEndOfFrameHandler>& handler : idle)
        handlers.Remove(handler);
}

} // namespace

REGISTER_TYPE(AGame);
CLEAR_ON_REBOOT(0, whenLoadedPromise);

void AGame::Describe(TypeBuilder<AGame>& type) {
    type.Base<Component>();
    type.Field("GameVersion", &AGame::GameVersion_);
    type.ExecuteOnReboot(static_cast<int>(RebootPhase::GameInstanceDestroy), &AGame::DestroyInstance);
}

void AGame::OnPlaced() {
    instance = this;
}

void AGame::OnCreate() {
    mainThread = std::this_thread::get_id();
    GameBootingStarted().Dispatch();
    applicationIsQuitting = false;
    // Destroying the older game manager runs its OnDestroy, which sets the instance to null. The
    // assignment below therefore has to come afterwards.
    if (instance && instance != this) {
        Debug::LogError(LogHeader() + "Instance was already created");
        DestroyNow(Ref<Component>(instance));
    }
    instance = this;
    if (UseDontDestroyOnLoad()) Scene::KeepAcrossLoads(GetObject());
    // The event comes after every component's own hook, so what those change is saved too. The phone may end the game
    // before the next frame.
    Application::OnPause().Add(Bind<&AGame::TellPauseHandlers>(this));
    // Comes last because RegisterService works on the current game manager, which needs both the
    // instance set and the quitting flag cleared.
    Initialize();
}

void AGame::Initialize() {
    // A new game manager brings a new bus, and handlers registered with the previous one are not
    // carried over. The name is qualified because inside AGame it means the static function.
    globalEventAggregator = New<Qorv::GlobalEventAggregator>();
    RegisterService<IGlobalEventAggregator>(globalEventAggregator);
}

void AGame::OnStart() {
    StartRoutine(UpdateRoutine());
}

// One pass is one frame: update handlers, then the callbacks from other threads, then, once the
// frame's end is reached, the end-of-frame handlers. A callback queued while the taken batch runs
// waits for the next pass.
Routine AGame::UpdateRoutine() {
    while (Application::IsPlaying()) {
        onUpdateHandlers_.ForEachGuarded([](IUpdateHandler& handler) { handler.OnUpdate(); });
        for (const auto& callback : oneTimeUpdateCallbacks.TakeAll())
            Logger::Guard(callback);
        co_await Wait::EndOfFrame();
        CallEndOfFrameHandlers(onEndOfFrameActiveHandlers_);
        co_await Wait::NextFrame();
    }
}

void AGame::TellPauseHandlers(bool isPaused) {
    onPauseHandlers_.ForEachGuarded([=](IApplicationPauseHandler& handler) { handler.OnApplicationPause(isPaused); });
}

void AGame::OnAppQuit() {
    // Set before the walk, so quit handlers already find no game manager through the static
    // functions. A RemoveUpdateHandler called from one of them, for instance, does nothing.
    applicationIsQuitting = true;
    onQuitHandlers_.ForEachGuarded([](IApplicationQuitHandler& handler) { handler.OnApplicationQuit(); });
}

void AGame::Reboot() {
    GameRebootUtility::Reboot();
}

void AGame::DestroyInstance() {
    // Asks the instance itself and not Current, which would be null while the application quits.
    // The whole scene object goes, not just this component.
    if (instance) DestroyNow(Ref(&instance->GetObject()));
}

void AGame::OnDestroy() {
    Debug::LogWarning(LogHeader() + " Application is quitting!");
    // A game manager that is no longer the current one must leave its successor's instance and
    // queue alone. The result of TakeAll is dropped, so callbacks still waiting are discarded
    // without being run.
    if (instance == this) {
        instance = nullptr;
        oneTimeUpdateCallbacks.TakeAll();
    }
    services_.clear();
}

std::string AGame::LogHeader() const {
    return Log::I(this);
}

// Outside play mode this returns whatever is there, even null, without a message. Unlike Current,
// it still hands out an existing instance while the application quits.
Ref<AGame> AGame::Instance() {
    if (instance || !Application::IsPlaying()) return instance;
    if (applicationIsQuitting)
        Debug::LogWarning(
            "[AGame] Instance already destroyed on application quit. Won't create again - returning null.");
    else
        Debug::LogError("[AGame] Instance called when uninitialized - Make sure AGame type component is in first "
                        "loaded scene");
    return nullptr;
}

bool AGame::HasInstance() {
    return Application::IsPlaying() && Current();
}

AGame* AGame::Current() {
    return applicationIsQuitting ? nullptr : instance.Get();
}

const Ref<IGlobalEventAggregator>& AGame::GlobalEventAggregator() {
    return globalEventAggregator;
}

Signal<>& AGame::GameBootingStarted() {
    // Belongs to no game manager and is made on the first call, so listeners can be added before
    // the first game manager exists.
    static Signal<> signal;
    return signal;
}

bool AGame::IsLoaded() {
    return HasInstance() && instance->isLoaded_;
}

void AGame::IsLoaded(bool isLoaded) {
    if (!HasInstance()) return;
    // Set before the dispatch, so that a listener asking IsLoaded gets true. Passing false resets
    // the flag but leaves the promise as it is.
    instance->isLoaded_ = isLoaded;
    if (isLoaded) WhenLoadedPromise()->Dispatch();
}

Ref<IPromise<>> AGame::WhenLoadedPromise() {
    // Made by whoever comes first, a waiting caller or IsLoaded, so both get the same promise in
    // either order.
    if (!whenLoadedPromise) whenLoadedPromise = New<Promise<>>();
    return whenLoadedPromise;
}

void AGame::AddUpdateHandler(const Ref<IUpdateHandler>& handler) {
    if (AGame* game = Current()) game->onUpdateHandlers_.Add(handler);
}

void AGame::RemoveUpdateHandler(const Ref<IUpdateHandler>& handler) {
    if (AGame* game = Current()) game->onUpdateHandlers_.Remove(handler);
}

void AGame::AddApplicationPauseHandler(const Ref<IApplicationPauseHandler>& handler) {
    if (AGame* game = Current()) game->onPauseHandlers_.Add(handler);
}

void AGame::RemoveApplicationPauseHandler(const Ref<IApplicationPauseHandler>& handler) {
    if (AGame* game = Current()) game->onPauseHandlers_.Remove(handler);
}

void AGame::AddApplicationQuitHandler(const Ref<IApplicationQuitHandler>& handler) {
    if (AGame* game = Current()) game->onQuitHandlers_.Add(handler);
}

void AGame::RemoveApplicationQuitHandler(const Ref<IApplicationQuitHandler>& handler) {
    if (AGame* game = Current()) game->onQuitHandlers_.Remove(handler);
}

void AGame::AddServiceRegistrationHandler(const Ref<IServiceRegistrationHandler>& handler) {
    if (AGame* game = Current()) game->serviceRegistrationHandlers_.Add(handler);
}

void AGame::RemoveServiceRegistrationHandler(const Ref<IServiceRegistrationHandler>& handler) {
    if (AGame* game = Current()) game->serviceRegistrationHandlers_.Remove(handler);
}

void AGame::RegisterEndOfFrameHandler(const Ref<IOnEndOfFrameHandler>& handler) {
    handler->OnEndOfFrameCallbackChange().Add(Bind<&AGame::OnEndOfFrameHandleChange>(this));
    // A handler may have been switched on before anybody listened, and then no change event
    // follows. AEndOfFrameHandler even starts out that way.
    if (handler->EndOfFrameCallbackEnabled()) OnEndOfFrameHandleChange(*handler, true);
}

void AGame::UnregisterEndOfFrameHandler(const Ref<IOnEndOfFrameHandler>& handler) {
    onEndOfFrameActiveHandlers_.Remove(handler);
    // Without this, the handler would be put back into the list the next time it switches itself
    // on.
    handler->OnEndOfFrameCallbackChange().Remove(Bind<&AGame::OnEndOfFrameHandleChange>(this));
}

void AGame::OnEndOfFrameHandleChange(IOnEndOfFrameHandler& sender, bool enabled) {
    // Switching off is ignored here, as CallEndOfFrameHandlers drops idle handlers after its walk.
    // One that goes off and on again before that is still listed, and the check keeps it from
    // being added twice.
    if (enabled && !onEndOfFrameActiveHandlers_.Contains(&sender)) onEndOfFrameActiveHandlers_.Add(&sender);
}

void AGame::AddEOFCallback(const Action<>& callback) {
    AGame* game = Current();
    if (!game) return;
    // The new collector's flag is already on, so registering lists it at once and the first
    // AddOnce raises no event. After a frame's end that leaves nothing pending, it drops out, and
    // the next AddOnce brings it back through the change event.
    if (!game->eofCallbacks_) {
        game->eofCallbacks_ = New<EOFCallbacks>();
        game->RegisterEndOfFrameHandler(game->eofCallbacks_);
    }
    game->eofCallbacks_->AddOnce(callback);
}

bool AGame::RemoveEOFCallback(const Action<>& callback) {
    const AGame* game = Current();
    return game && game->eofCallbacks_ && game->eofCallbacks_->Remove(callback);
}

bool AGame::ContainsEOFCallback(const Action<>& callback) {
    const AGame* game = Current();
    return game && game->eofCallbacks_ && game->eofCallbacks_->Contains(callback);
}

bool AGame::IsMainThread() {
    // Before the first OnCreate the stored id stands for no thread, so the answer is false
    // everywhere and CallOnMainThread queues.
    return mainThread == std::this_thread::get_id();
}

void AGame::CallOnMainThread(std::function<void()> callback) {
    // Empty callbacks, and those that arrive once the application quits, are dropped silently.
    if (applicationIsQuitting || !callback) return;
    if (IsMainThread())
        callback();
    else
        oneTimeUpdateCallbacks.Add(std::move(callback));
}

Vector3 AGame::TransformPositionToUISpace(Vector3 worldPosition, const Camera& worldCamera, const Canvas& canvas) {
    const Vector3 onScreen = worldCamera.WorldToScreenPoint(worldPosition);
    // The x and y are the screen point, but the depth is the canvas's own local z. A screen point
    // of (400, 300, 57) and a canvas at z 100 give (400, 300, 100) for the canvas's camera to turn
    // back into a position.
    return canvas.WorldCamera()->ScreenToWorldPoint({onScreen.x, onScreen.y, canvas.GetTransform().LocalPosition().z});
}

} // namespace Qorv
