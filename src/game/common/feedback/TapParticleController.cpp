/*
 * Watches for touches that begin and starts a routine for those allowed to show an effect. The
 * routine follows its finger for a short while to tell a tap from a drag, then takes an effect
 * from a pool, places it in the top layer and returns it after two seconds. The saved switch
 * enables or disables the whole component, and its variable's change event keeps the two in step.
 */
#include "game/common/feedback/TapParticleController.h"

#include "engine/device/Screen.h"
#include "engine/events/EventSystem.h"
#include "engine/input/Input.h"
#include "engine/reflection/Describe.h"
#include "framework/core/pools/StagelPools.h"
#include "framework/view/screens/ScreenDefinition.h"
#include "framework/view/screens/ScreenManager.h"
#include "framework/view/windows/WindowManager.h"

namespace Entities {
namespace {

constexpr const char* TapParticlePoolID = "tapParticle";
constexpr int TapParticleCapacity = 5;
// The effect appears this long after the touch, even if the finger lifts sooner.
constexpr float SecondsToTellTapFromDrag = 0.15f;
constexpr float LongestTapInches = 0.5f;
constexpr float TapParticleSeconds = 2;

// None once the finger has lifted.
std::optional<Vector2> PositionOfFinger(int fingerId) {
    for (const Touch& touch : Input::Touches())
        if (touch.fingerId == fingerId && !touch.IsOver()) return touch.position;
    return std::nullopt;
}

} // namespace

REGISTER_TYPE(TapParticleController);

void TapParticleController::Describe(TypeBuilder<TapParticleController>& type) {
    type.Base<Component>();
    type.Field("TapParticleTembrel", &TapParticleController::TapParticleTembrel_);
    type.Field("Parent", &TapParticleController::Parent_);
    type.Field("TapParticleEnabledVariable", &TapParticleController::TapParticleEnabledVariable_).Required();
    type.Field("ScreensWithOnlyOverUI", &TapParticleController::ScreensWithOnlyOverUI_);
}

// The change event passes the new value on to the component, so nothing is enabled here directly.
void TapParticleController::TapParticleEnabled(bool isEnabled) {
    TapParticleEnabledVariable_->SetValue(isEnabled);
    TapParticleEnabledVariable_->SaveValue();
}

void TapParticleController::OnStart() {
    pools_ = New<StagelPools>();
    pools_->CreatePool(TapParticlePoolID, TapParticleTembrel_, TapParticleCapacity, /*instantiate=*/false, Parent_);
    SetEnabledParticle(TapParticleEnabled());
    // Kept while the component is disabled, or the switch could never turn it on again.
    TapParticleEnabledVariable_->OnChangedEvent().Add(Bind<&TapParticleController::OnSwitchChanged>(this));
}

void TapParticleController::OnFrame() {
    for (const Touch& touch : Input::Touches())
        if (touch.phase == TouchPhase::Began) StartTouchTap(touch.fingerId, touch.position);
}

void TapParticleController::StartTouchTap(int fingerId, Vector2 position) {
    // Decided at the moment of touch. A window that opens during the wait makes no difference.
    if (ShouldDisplayOnlyOverUI() && !EventSystem::IsOverInterface(position)) return;
    StartRoutine(TryProcessTap(fingerId, position));
}

bool TapParticleController::ShouldDisplayOnlyOverUI() const {
    if (const Ref<ScreenManager> screens = AGame::Service<ScreenManager>())
        for (const Ref<ScreenDefinition>& screen : ScreensWithOnlyOverUI_)
            if (screen->ID() == screens->CurrentScreenID()) return true;
    // An open window has the same effect as a listed screen. Without a window manager, no window
    // counts as open.
    const Ref<WindowManager> windows = AGame::Service<WindowManager>();
    return windows && !windows->OpenedWindows().empty();
}

Routine TapParticleController::TryProcessTap(int fingerId, Vector2 start) {
    // Watched all the time, since the next finger has the same ID as soon as this one has lifted.
    std::optional<Vector2> finger = start;
    // Unscaled time keeps this going while the game is paused.
    for (const double end = Time::UnscaledNow() + SecondsToTellTapFromDrag; Time::UnscaledNow() < end;) {
        co_await Wait::NextFrame();
        // Once empty, it stays empty, so a new finger with the same ID is not mistaken for this
        // one.
        if (finger) finger = PositionOfFinger(fingerId);
    }
    // A finger that has lifted counts as a tap where it began. One still down gives its latest
    // position, so the effect follows a small wobble.
    const Vector2 position = finger.value_or(start);
    // The limit is in inches, to feel alike on all screens. At 320 dots per inch it is 160 pixels:
    // moving 100 is still a tap, moving 200 is a drag.
    if ((position - start).Magnitude() > LongestTapInches * Screen::Dpi()) co_return;

    const Vector3 inTopLayer = AGame::Service<WindowManager>()->TransformScreenPositionToTopUI({position, 0});
    const Ref<PooledObjects> pool = pools_->GetPool(TapParticlePoolID);
    const Ref<SceneObject> effect = pool->TakeOut(Parent_, inTopLayer, Quaternion::Identity());
    // Real time as well, so that an effect shown during a pause also ends.
    co_await Wait::RealSeconds(TapParticleSeconds);
    pool->Recycle(effect);
}

} // namespace Entities
