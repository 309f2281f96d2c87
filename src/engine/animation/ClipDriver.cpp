/*
 * Keeps a list of drivers and moves the active ones on once a frame. Begin sets up a clip at time
 * 0; Run adds the time, poses the parts and then calls the events that the step passed. Code
 * called on the way may enable other drivers, begin another clip or destroy the driver, so the
 * events stop as soon as the running clip is no longer the one they belong to.
 */
#include "engine/animation/ClipDriver.h"

#include <cmath>

#include "engine/async/Time.h"
#include "engine/base/Logger.h"
#include "engine/reflection/Describe.h"
#include "engine/reflection/MethodCall.h"
#include "engine/scene/Transform.h"

namespace Engine {

REGISTER_TYPE(ClipDriver);

namespace {

// All that are enabled. Those that no longer are leave when the walk meets them.
std::vector<Ref<ClipDriver>> drivers;

} // namespace

void ClipDriver::Describe(TypeBuilder<ClipDriver>& type) {
    type.Base<Component>();
    type.Field("speed", &ClipDriver::speed_);
    type.Field("unscaled", &ClipDriver::isUnscaled_);
}

void ClipDriver::AdvanceAll() {
    // By index, because a clip's event may enable further drivers.
    for (size_t index = 0; index < drivers.size(); ++index) {
        ClipDriver* driver = drivers[index].Get();
        if (!driver) continue;
        if (!driver->IsActiveAndEnabled()) {
            // Lets OnEnable list it again. The slot is only emptied here, as erasing it would
            // shift those still to come.
            driver->isListed_ = false;
            drivers[index] = nullptr;
            continue;
        }
        const float seconds = driver->isUnscaled_ ? Time::UnscaledDeltaTime() : Time::DeltaTime();
        Logger::Guard([&] { driver->Advance(seconds * std::max(driver->speed_, 0.0f)); }, driver);
    }
    std::erase(drivers, nullptr);
}

// Counts laps: 0.75 seconds of a looping clip of 0.5 give 1.5. Without a length it is 1, as if
// played to the end.
float ClipDriver::NormalizedTime() const {
    const float length = performance_.clip ? performance_.clip->length : 0;
    return length > 0 ? static_cast<float>(time_ / length) : 1;
}

void ClipDriver::Begin(const Performance& performance) {
    performance_ = performance;
    time_ = 0;
    sinceBegin_ = 0;
    isFresh_ = true;
    ++performanceCount_;
    puppet_.Perform(performance.clip, GetTransform());
}

void ClipDriver::Run(float seconds) {
    // Events are called in the span after `from` up to and including `to`. Starting just below 0
    // lets an event at time 0 be called in the first step.
    const double from = std::exchange(isFresh_, false) ? -1e-9 : time_;
    const double to = time_ += seconds * performance_.speed;
    sinceBegin_ += seconds;

    const float length = performance_.clip ? performance_.clip->length : 0;
    const double within = performance_.loops && length > 0 ? std::fmod(to, length) : std::min<double>(to, length);
    const float weight = sinceBegin_ < performance_.fadeSeconds ? sinceBegin_ / performance_.fadeSeconds : 1;
    puppet_.Show(static_cast<float>(within), weight);
    // isFresh_ is true again if Show led to a Begin; `from` and `to` then belong to the clip
    // before.
    if (!isFresh_ && performance_.clip && !performance_.clip->events.empty()) CallEventsBetween(from, to);
}

void ClipDriver::ReleaseParts() {
    Begin({});
    puppet_.Release();
}

void ClipDriver::OnEnable() {
    if (!std::exchange(isListed_, true)) drivers.push_back(this);
}

void ClipDriver::CallEventsBetween(double from, double to) {
    const Ref<AnimationClip> clip = performance_.clip;
    const unsigned performance = performanceCount_;
    const auto lapAt = [&](double time) {
        return performance_.loops && clip->length > 0 ? static_cast<int>(time / clip->length) : 0;
    };
    // With length 0.5, an event at 0.1 and a step from 0.45 to 0.65, lap 0 puts the event at 0.1,
    // already passed, and lap 1 at 0.6, so it is called once.
    for (int lap = lapAt(from), lastLap = lapAt(to); lap <= lastLap; ++lap) {
        for (const ClipEvent& event : clip->events) {
            const double time = static_cast<double>(lap) * clip->length + event.time;
            if (time > from && time <= to) Call(event.call);
            if (performance != performanceCount_ || IsDestroyed()) return;
        }
    }
}

void ClipDriver::Call(const std::string& method) {
    bool isHeard = false;
    // The call stands left of ||, so a component is called even after another has answered.
    for (const Ref<Component>& component : GetComponents<Component>())
        if (component) isHeard = CallMethod(*component, method) || isHeard;
    if (!isHeard) Logger::Error("No component has a method '" + method + "' for a clip to call.", this);
}

} // namespace Engine
