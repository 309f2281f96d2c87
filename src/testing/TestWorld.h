#pragma once
// A headless engine for the length of one test, with a clock that the test drives.
// An error in the log fails the test unless the test takes it.

#include "engine/Engine.h"
#include "engine/base/Logger.h"

#include <mutex>

namespace Engine {

class TestWorld {
public:
    static constexpr double FrameTime = 1.0 / 60;

    TestWorld();
    virtual ~TestWorld();

    void RunFrames(int count = 1);
    void RunSeconds(double seconds);
    // False if the condition still doesn't hold after so many seconds.
    bool RunUntil(const std::function<bool()>& condition, double longestSeconds = 30);

    // A new root object with that one component.
    template <class T> Ref<T> Add(std::string name = "Object") {
        return SceneObject::Create(std::move(name))->AddComponent<T>();
    }
    // Instantiates a template that is written out in the test.
    Ref<SceneObject> Build(std::string_view json);

    // What was logged since the last call.
    std::vector<std::string> TakeErrors();
    std::vector<std::string> TakeWarnings();

private:
    void Hear(const LogEntry& entry);

    std::mutex logLock_;
    std::vector<std::string> errors_;
    std::vector<std::string> warnings_;
    LogSubscription subscription_;
    int builtCount_ = 0;
};

} // namespace Engine
