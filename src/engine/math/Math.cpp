/*
 * Eases, steps and wraps single numbers. The angle functions build on Repeat, and SmoothDamp
 * leaves its velocity with the caller, who must pass the same variable at every step.
 */
#include "engine/math/Math.h"

#include <algorithm>

namespace Engine::Math {

float SmoothStep(float from, float to, float t) {
    t = Clamp01(t);
    t = t * t * (3 - 2 * t);
    return to * t + from * (1 - t);
}

float MoveTowards(float current, float target, float maxDelta) {
    // Returning the target itself avoids stepping past it. A negative maxDelta moves away instead.
    if (std::abs(target - current) <= maxDelta) return target;
    return current + Sign(target - current) * maxDelta;
}

float SmoothDamp(float current, float target, float& velocity, float smoothTime, float maxSpeed, float deltaTime) {
    if (deltaTime <= 0) return current;
    // Keeps the division below finite.
    smoothTime = std::max(smoothTime, 0.0001f);
    const float frequency = 2 / smoothTime;
    const float decay = std::exp(-frequency * deltaTime);
    const float offset = Clamp(current - target, -maxSpeed * smoothTime, maxSpeed * smoothTime);
    const float drift = (velocity + frequency * offset) * deltaTime;
    const float next = current - offset + (offset + drift) * decay;
    // True once a step from below has passed the target, or one from above has reached it. It then
    // stops there, at rest.
    if ((target > current) == (next > target)) {
        velocity = 0;
        return target;
    }
    velocity = (velocity - frequency * drift) * decay;
    return next;
}

bool Approximately(float a, float b) {
    // The tiny second bound lets two zeros count as equal, since the comparison is strict.
    return std::abs(b - a) < std::max(1e-6f * std::max(std::abs(a), std::abs(b)), Epsilon * 8);
}

float Repeat(float value, float length) {
    // Rounding can make the result length itself, as for a tiny negative value.
    return Clamp(value - std::floor(value / length) * length, 0, length);
}

float PingPong(float value, float length) {
    // With length 3, the value 4 comes back as 2.
    return length - std::abs(Repeat(value, length * 2) - length);
}

float DeltaAngle(float from, float to) {
    // From 350 to 10 this gives 20; from 10 to 350 it gives 340, and so -20.
    const float turn = Repeat(to - from, 360);
    return turn > 180 ? turn - 360 : turn;
}

float LerpAngle(float from, float to, float t) {
    // The result isn't wrapped: halfway from 350 to 30 is 370.
    return from + DeltaAngle(from, to) * Clamp01(t);
}

} // namespace Engine::Math
