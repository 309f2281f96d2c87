#pragma once
// What the player did since the last frame. The window, a script or a test feeds it at any time; the frame takes that
// in at its start, and the answers then stand still until the next frame. Positions are screen pixels with the origin
// at the lower left. The mouse is finger 0 while its left button is down.

#include "engine/math/Vector.h"
#include "engine/objects/Callback.h"

#include <span>
#include <string>

namespace Engine {

enum class TouchPhase { Began, Moved, Stationary, Ended, Canceled };

struct Touch {
    int fingerId = 0;
    TouchPhase phase = TouchPhase::Began;
    Vector2 position;
    Vector2 delta; // Since the last frame.

    bool IsOver() const { return phase == TouchPhase::Ended || phase == TouchPhase::Canceled; }
};

enum class EditKey { Text, Backspace, Delete, Left, Right, Home, End, Enter, SelectAll, Copy, Cut, Paste };

struct Keystroke {
    EditKey key = EditKey::Text;
    std::string text; // UTF-8, for EditKey::Text.
};

namespace Input {

// In the order in which they began. Every touch is seen as Began in one frame and as over in a later one, however
// short it was. Only one finger lifts in a frame, and none together with the back key: so the window that a tap opens
// lies over the game before the next tap comes. Only fingers that drum faster than that lift together.
std::span<const Touch> Touches();

// The first finger, or the mouse, which also has a position while its button is up.
Vector2 PointerPosition();
bool PointerPressed();
bool PointerHeld();
bool PointerReleased();

// Notches that the wheel turned in this frame; y is positive away from the user.
Vector2 Wheel();

// The phone's back key, Escape on the desktop. True for one frame each.
bool BackPressed();
bool BackReleased();
// For a page that lies over the whole game, as if it were another program: it hears of the back key's release, and
// nobody else sees the key any more. An empty action gives it back.
void RedirectBack(Action<> taker);

// Typed text and editing keys of this frame, in order.
std::span<const Keystroke> Keystrokes();

// A text field sets this while it is edited: it brings up a phone's keyboard.
bool WantsText();
void WantsText(bool wanted);

// In multiples of gravity. A device without the sensor stands upright and still.
Vector3 Acceleration();

// Feeding. A move of finger 0 while it is up only moves the pointer.
void FeedTouch(TouchPhase phase, Vector2 position, int fingerId = 0);
void FeedTap(Vector2 position);
void FeedWheel(Vector2 notches);
void FeedBackPress();
void FeedBackRelease();
void FeedKey(EditKey key);
void FeedText(std::string text);
void FeedAcceleration(Vector3 acceleration);

// The frame's first step.
void BeginFrame();

// Forgets everything, also what was fed and not yet taken in.
void Reset();

} // namespace Input
} // namespace Engine
