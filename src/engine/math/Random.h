#pragma once
// The one random generator that the whole program shares, on the main thread. It starts differently in every run;
// a seed makes it repeat, on every machine alike.

#include "engine/math/Vector.h"

#include <array>
#include <cstdint>
#include <string>

namespace Engine::Random {

using State = std::array<std::uint32_t, 4>;

void InitState(int seed);
State CurrentState();
void CurrentState(const State& state);

// From 0 to 1, and from min to max, both ends included.
float Value();
float Range(float min, float max);

// From min towards max, which is never drawn unless the two are equal.
int Range(int min, int max);

Vector2 InsideUnitCircle();
Vector3 InsideUnitSphere();
Vector3 OnUnitSphere();

// A version 4 UUID as 36 lower-case characters. It comes from the system, on any thread: no seed can repeat it.
std::string NewUuid();

} // namespace Engine::Random
