// The list of all tweens that run by themselves, in the order in which they were made.

#include <algorithm>

#include "engine/tween/Timeline.h"
#include "engine/tween/Tweens.h"

namespace Engine {

namespace {

// Never freed, so that the objects which it refers to need not be there when the program ends.
std::vector<std::shared_ptr<Timeline>>& scheduled = *new std::vector<std::shared_ptr<Timeline>>;
int walksUnderWay = 0;

bool IsOver(const std::shared_ptr<Timeline>& timeline) {
    return timeline->IsKilled() || timeline->IsNested();
}

// Callbacks may make tweens, which this walk leaves out, and start other walks, under which the list must not shift.
void ForEachTimeline(auto visit) {
    ++walksUnderWay;
    for (size_t index = 0, count = scheduled.size(); index < count; ++index)
        if (!IsOver(scheduled[index])) visit(*scheduled[index]);
    if (--walksUnderWay == 0) std::erase_if(scheduled, IsOver);
}

void ForEachTweenOf(const Ref<Object>& targetOrId, auto visit) {
    if (targetOrId == Ref<Object>()) return;
    ForEachTimeline([&](Timeline& timeline) {
        if (timeline.settings.target == targetOrId || timeline.settings.id == targetOrId)
            visit(Tween(timeline.shared_from_this()));
    });
}

} // namespace

void Schedule(std::shared_ptr<Timeline> timeline) {
    scheduled.push_back(std::move(timeline));
}

bool Tweens::IsTweening(const Ref<Object>& targetOrId) {
    bool isTweening = false;
    ForEachTweenOf(targetOrId, [&](const Tween&) { isTweening = true; });
    return isTweening;
}

void Tweens::Complete(const Ref<Object>& targetOrId, TweenCallbacks callbacks) {
    ForEachTweenOf(targetOrId, [=](const Tween& tween) { tween.Complete(callbacks); });
}

void Tweens::Kill(const Ref<Object>& targetOrId, TweenEnding ending) {
    ForEachTweenOf(targetOrId, [=](const Tween& tween) { tween.Kill(ending); });
}

void Tweens::KillAll() {
    ForEachTimeline([](Timeline& timeline) { timeline.Kill(); });
}

void Tweens::Advance(TweenPhase phase, float seconds, float unscaledSeconds) {
    ForEachTimeline([=](Timeline& timeline) {
        const Timeline::Settings& settings = timeline.settings;
        if (settings.phase == phase) timeline.Advance(settings.isUnscaled ? unscaledSeconds : seconds);
    });
}

void Tweens::Reserve(int tweens) {
    scheduled.reserve(static_cast<size_t>(std::max(tweens, 0)));
}

} // namespace Engine
