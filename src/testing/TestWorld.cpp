/*
 * Gives a test a fresh engine, steps it in frames of fixed length and collects the errors and
 * warnings that are logged meanwhile. Errors still untaken at the end become test failures.
 */
#include "testing/TestWorld.h"

#include "engine/app/Frame.h"
#include "engine/math/Random.h"

#include <gtest/gtest.h>

namespace Engine {

// The subscription is declared after the lock and the lists, so they exist before the first
// message arrives and outlast the last one. The fixed seed makes random numbers repeat from test
// to test.
TestWorld::TestWorld() : subscription_([this](const LogEntry& entry) { Hear(entry); }) {
    Logger::PrintToConsole(false);
    ShutDownEngine();
    Random::InitState(1);
}

TestWorld::~TestWorld() {
    // The engine shuts down before the errors are taken, so those logged during shutdown count
    // too.
    ShutDownEngine();
    Logger::PrintToConsole(true);
    for (const std::string& error : TakeErrors())
        ADD_FAILURE() << "Logged: " << error;
}

void TestWorld::RunFrames(int count) {
    for (int frame = 0; frame < count; ++frame)
        RunFrame(FrameTime);
}

void TestWorld::RunSeconds(double seconds) {
    // Rounds to the nearest frame: 0.5 seconds are 30 frames, and 0.01 seconds are 1.
    RunFrames(static_cast<int>(std::lround(seconds / FrameTime)));
}

bool TestWorld::RunUntil(const std::function<bool()>& condition, double longestSeconds) {
    // The condition is tested before the first frame and again after the last, so one that already
    // holds costs no time.
    for (double seconds = 0; !condition(); seconds += FrameTime) {
        if (seconds >= longestSeconds) return false;
        RunFrames(1);
    }
    return true;
}

Ref<SceneObject> TestWorld::Build(std::string_view json) {
    const std::string id = Format("test/built{0}", ++builtCount_);
    Assets::Define(id, json);
    const Ref<SceneObject> original = Assets::Load<SceneObject>(id);
    const Ref<SceneObject> copy = Instantiate(original);
    if (copy) copy->Name(original->Name());
    return copy;
}

std::vector<std::string> TestWorld::TakeErrors() {
    const std::scoped_lock locked(logLock_);
    return std::exchange(errors_, {});
}

std::vector<std::string> TestWorld::TakeWarnings() {
    const std::scoped_lock locked(logLock_);
    return std::exchange(warnings_, {});
}

void TestWorld::Hear(const LogEntry& entry) {
    const std::scoped_lock locked(logLock_);
    if (entry.IsFailure()) errors_.push_back(entry.message);
    if (entry.type == LogType::Warning) warnings_.push_back(entry.message);
}

} // namespace Engine
