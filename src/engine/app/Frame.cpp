/*
 * Runs one frame in a fixed order: time, input and start hooks, then as many physics steps as are
 * due, then the update phases, drawing and clean-up. Sleepers are woken at set points in between,
 * so waiting code resumes in a known phase. ShutDownEngine takes everything down again, scenes
 * first.
 */
#include "engine/app/Frame.h"

#include "engine/animation/ClipDriver.h"
#include "engine/assets/Assets.h"
#include "engine/assets/SceneLoader.h"
#include "engine/async/Time.h"
#include "engine/async/Wait.h"
#include "engine/canvas/Canvas.h"
#include "engine/events/EventSystem.h"
#include "engine/input/Input.h"
#include "engine/physics/Physics.h"
#include "engine/rendering/PicturesAhead.h"
#include "engine/rendering/Rendering.h"
#include "engine/scene/LifeCycle.h"
#include "engine/scene/Scene.h"
#include "engine/tween/Tweens.h"

namespace Engine {
namespace {

void AdvanceTweens(TweenPhase phase) {
    // Several physics steps may fall into one frame. Each counts its own length, as the frame's
    // unscaled time would otherwise be added once per step.
    const float unscaledSeconds = phase == TweenPhase::Fixed ? Time::PhysicsStep : Time::UnscaledDeltaTime();
    Tweens::Advance(phase, Time::DeltaTime(), unscaledSeconds);
}

void Begin(double elapsedSeconds) {
    Time::BeginFrame(elapsedSeconds);
    Sleeper::WakeAll(FramePoint::FrameStart);
    Input::BeginFrame();
    // Follows Input::BeginFrame, so events are drawn from this frame's input.
    EventSystem::Update();
    LifeCycle::RunStartHooks();
}

void StepPhysics() {
    // Hooks run before the step, so what they change counts in it; sleepers wake after it and see
    // its result.
    LifeCycle::RunPhysicsStepHooks();
    AdvanceTweens(TweenPhase::Fixed);
    Physics::Step(Time::PhysicsStep);
    Sleeper::WakeAll(FramePoint::PhysicsStep);
}

void Update() {
    LifeCycle::RunFrameHooks();
    AdvanceTweens(TweenPhase::Normal);
    Sleeper::WakeAll(FramePoint::Update);
    Sleeper::WakeAll(FramePoint::Routines);
    ClipDriver::AdvanceAll();
}

void LateUpdate() {
    Sleeper::WakeAll(FramePoint::BeforeLateUpdate);
    LifeCycle::RunLateFrameHooks();
    AdvanceTweens(TweenPhase::Late);
    Sleeper::WakeAll(FramePoint::AfterLateUpdate);
    // Destroyed before Present, so that objects condemned during the updates are not drawn once
    // more.
    LifeCycle::DestroyCondemned();
}

void Present() {
    Canvas::UpdateAll();

    Rendering::DrawFrame();
}

void End() {
    Sleeper::WakeAll(FramePoint::EndOfFrame);
    // Code woken at the end of the frame may condemn more objects, so this second pass precedes
    // the freeing.
    LifeCycle::DestroyCondemned();
    Graveyard::FreeUnpinned();
}

} // namespace

void RunFrame(double elapsedSeconds) {
    Begin(elapsedSeconds);
    while (Time::BeginPhysicsStep())
        StepPhysics();
    Update();
    LateUpdate();
    Present();
    End();
}

void ShutDownEngine() {
    // Scenes go while tweens, events and assets are still there for whatever runs during their
    // destruction.
    Scene::UnloadAll();
    LifeCycle::DestroyCondemned();
    EventSystem::Reset();
    Tweens::KillAll();
    PicturesAhead::Clear();
    Sleeper::DismissAll();
    Assets::UnloadAll();
    OnEngineShutDown().Invoke();
    SceneLoader::Reset();
    // Memory is freed only after the shutdown listeners have run, since they or the steps above
    // may still add to the graveyard.
    Graveyard::FreeAll();
    Time::Reset();
}

Event<>& OnEngineShutDown() {
    static Event<> event;
    return event;
}

} // namespace Engine
