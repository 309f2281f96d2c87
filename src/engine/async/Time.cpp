/*
 * Keeps the frame's clocks in one shared struct, which BeginFrame moves on and the getters read. A
 * separate clock, physicsNow, follows scaled time in fixed steps. BeginPhysicsStep has to be
 * called until it returns false, or DeltaTime goes on giving the step's length.
 */
#include "engine/async/Time.h"

#include <algorithm>
#include <chrono>

namespace Engine::Time {
namespace {

// After a hitch the game falls behind instead of catching up in a burst of physics steps.
constexpr double LongestScaledFrame = 1.0 / 3;
constexpr double ExactPhysicsStep = 0.02;
constexpr double RoundingAllowance = 1e-7;

struct Clocks {
    double now = 0;
    double unscaledNow = 0;
    double physicsNow = 0;
    double sceneLoadedAt = 0;
    float deltaTime = 0;
    float unscaledDeltaTime = 0;
    float scale = 1;
    int frameCount = 0;
    bool isInPhysicsStep = false;
    std::chrono::steady_clock::time_point frameBegan = std::chrono::steady_clock::now();
} clocks;

} // namespace

float DeltaTime() {
    return clocks.isInPhysicsStep ? PhysicsStep : clocks.deltaTime;
}

float UnscaledDeltaTime() {
    return clocks.unscaledDeltaTime;
}

double Now() {
    return clocks.now;
}

double UnscaledNow() {
    return clocks.unscaledNow;
}

double SinceSceneLoad() {
    return clocks.now - clocks.sceneLoadedAt;
}

double RealNow() {
    const std::chrono::duration<double> inThisFrame = std::chrono::steady_clock::now() - clocks.frameBegan;
    return clocks.unscaledNow + inThisFrame.count();
}

int FrameCount() {
    return clocks.frameCount;
}

float Scale() {
    return clocks.scale;
}

void Scale(float scale) {
    // Negative numbers and NaN both become 0, so game time can't run backwards.
    clocks.scale = scale > 0 ? scale : 0;
}

void BeginFrame(double elapsedSeconds) {
    // The cap comes before the scale: 2 seconds at scale 0.5 add 1/6 to now, but 2 to unscaledNow.
    const double scaledSeconds = std::min(elapsedSeconds, LongestScaledFrame) * clocks.scale;
    clocks.now += scaledSeconds;
    clocks.unscaledNow += elapsedSeconds;
    clocks.deltaTime = static_cast<float>(scaledSeconds);
    clocks.unscaledDeltaTime = static_cast<float>(elapsedSeconds);
    clocks.frameBegan = std::chrono::steady_clock::now();
    ++clocks.frameCount;
}

bool BeginPhysicsStep() {
    // From 0, a frame of 0.05 gives steps to 0.02 and 0.04 and then false; the remaining 0.01
    // counts towards the next frame. The allowance grants a step that rounding leaves a hair
    // short.
    clocks.isInPhysicsStep = clocks.physicsNow + ExactPhysicsStep <= clocks.now + RoundingAllowance;
    if (clocks.isInPhysicsStep) clocks.physicsNow += ExactPhysicsStep;
    return clocks.isInPhysicsStep;
}

void MarkSceneLoad() {
    clocks.sceneLoadedAt = clocks.now;
}

void Reset() {
    clocks = {};
}

} // namespace Engine::Time
