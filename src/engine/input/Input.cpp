#include "engine/input/Input.h"

#include <algorithm>
#include <utility>
#include <vector>

namespace Engine::Input {
namespace {

// What lasts for one frame and needs no order among its kinds.
struct Impulses {
    Vector2 wheel;
    bool backPressed = false;
    bool backReleased = false;
    std::vector<Keystroke> keystrokes;
};

struct State {
    std::vector<Touch> fedTouches;
    Impulses fed;

    std::vector<Touch> touches;
    Impulses frame;
    Action<> backTaker;
    Vector2 pointer;
    Vector3 acceleration{0, -1, 0};
    bool wantsText = false;
} state;

void HandBackKeyOver() {
    if (!state.backTaker) return;
    state.frame.backPressed = false;
    const Action<> taker = state.backTaker; // It may give the key back while it is called.
    if (std::exchange(state.frame.backReleased, false)) taker();
}

void AgeTouches() {
    std::erase_if(state.touches, [](const Touch& touch) { return touch.IsOver(); });
    for (Touch& touch : state.touches) {
        touch.phase = TouchPhase::Stationary;
        touch.delta = {};
    }
}

bool HasAnythingLifted() {
    return state.frame.backReleased || std::ranges::any_of(state.touches, &Touch::IsOver);
}

bool IsTwoTapsBehind(int fingerId) {
    return std::ranges::count_if(state.fedTouches, [fingerId](const Touch& fed) {
               return fed.fingerId == fingerId && fed.phase == TouchPhase::Began;
           }) >= 2;
}

// False when the finger has begun or ended in this frame already: a second change would hide the first. A finger also
// waits with its lift for a frame in which nothing else lifts. But where several drum, a slow phone has too few frames
// for that, and would soon be seconds behind them.
bool TryTakeIn(const Touch& fed) {
    if (fed.phase == TouchPhase::Ended && HasAnythingLifted() && !IsTwoTapsBehind(fed.fingerId)) return false;
    const auto touch = std::ranges::find(state.touches, fed.fingerId, &Touch::fingerId);
    if (touch == state.touches.end()) {
        if (fed.phase == TouchPhase::Began) state.touches.push_back(fed);
        if (fed.fingerId == 0) state.pointer = fed.position;
        return true;
    }
    if (touch->phase == TouchPhase::Began || touch->IsOver()) return false;

    touch->delta += fed.position - touch->position;
    touch->position = fed.position;
    touch->phase = fed.IsOver() ? fed.phase : TouchPhase::Moved;
    return true;
}

// A finger that has to wait holds up no other. Two quick thumbs would soon be far ahead of a slow phone.
void TakeInTouches() {
    std::vector<Touch> waiting;
    for (const Touch& fed : state.fedTouches)
        if (std::ranges::count(waiting, fed.fingerId, &Touch::fingerId) || !TryTakeIn(fed)) waiting.push_back(fed);
    state.fedTouches = std::move(waiting);
}

} // namespace

std::span<const Touch> Touches() {
    return state.touches;
}

Vector2 PointerPosition() {
    return state.pointer;
}

bool PointerPressed() {
    return !state.touches.empty() && state.touches.front().phase == TouchPhase::Began;
}

bool PointerHeld() {
    return !state.touches.empty() && !state.touches.front().IsOver();
}

bool PointerReleased() {
    return !state.touches.empty() && state.touches.front().IsOver();
}

Vector2 Wheel() {
    return state.frame.wheel;
}

bool BackPressed() {
    return state.frame.backPressed;
}

bool BackReleased() {
    return state.frame.backReleased;
}

void RedirectBack(Action<> taker) {
    state.backTaker = std::move(taker);
}

std::span<const Keystroke> Keystrokes() {
    return state.frame.keystrokes;
}

bool WantsText() {
    return state.wantsText;
}

void WantsText(bool wanted) {
    state.wantsText = wanted;
}

Vector3 Acceleration() {
    return state.acceleration;
}

void FeedTouch(TouchPhase phase, Vector2 position, int fingerId) {
    state.fedTouches.push_back({.fingerId = fingerId, .phase = phase, .position = position});
}

void FeedTap(Vector2 position) {
    FeedTouch(TouchPhase::Began, position);
    FeedTouch(TouchPhase::Ended, position);
}

void FeedWheel(Vector2 notches) {
    state.fed.wheel += notches;
}

void FeedBackPress() {
    state.fed.backPressed = true;
}

void FeedBackRelease() {
    state.fed.backReleased = true;
}

void FeedKey(EditKey key) {
    state.fed.keystrokes.push_back({.key = key});
}

void FeedText(std::string text) {
    state.fed.keystrokes.push_back({.text = std::move(text)});
}

void FeedAcceleration(Vector3 acceleration) {
    state.acceleration = acceleration;
}

void BeginFrame() {
    state.frame = std::exchange(state.fed, {});
    HandBackKeyOver();

    AgeTouches();
    TakeInTouches();
    if (!state.touches.empty()) state.pointer = state.touches.front().position;
}

void Reset() {
    state = {};
}

} // namespace Engine::Input
