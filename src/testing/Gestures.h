#pragma once
// Plays the player's finger in a test. Gestures go through the input and the event system like real ones, so whatever
// covers or disables a control stops them too. Each runs the frames that it takes.

#include "testing/TestWorld.h"

namespace Engine {

// The middle of its rectangle, or its position in the world, in screen pixels.
Vector2 ScreenPointOf(const SceneObject& object);

void Tap(TestWorld& world, Vector2 screenPoint);
void Tap(TestWorld& world, const SceneObject& object);
void Tap(TestWorld& world, const Component& component);

// Presses, and moves at an even pace. The finger stays down until Release.
void Drag(TestWorld& world, Vector2 from, Vector2 to, int frames = 10);
void Press(TestWorld& world, Vector2 screenPoint);
void Release(TestWorld& world);

void PressBackKey(TestWorld& world);

} // namespace Engine
