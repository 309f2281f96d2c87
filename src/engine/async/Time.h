#pragma once
// The clocks of the frame, in seconds. Scaled time is game time: it follows the time scale and stands still at 0.
// The date and the time of day are the Clock's business.

namespace Engine::Time {

inline constexpr float PhysicsStep = 0.02f;

// How long the last frame took; inside a physics step, the step's length.
float DeltaTime();
float UnscaledDeltaTime();

// The time at the beginning of this frame, counted from the program's start.
double Now();
double UnscaledNow();
double SinceSceneLoad();

// Unscaled time that also moves within the frame, for work that gives itself a budget.
double RealNow();

int FrameCount();

float Scale();
void Scale(float scale);

// The rest is for the frame loop and the scene loader.
void BeginFrame(double elapsedSeconds);
// True, and inside a step until it is asked again, for each physics step that game time has made due.
bool BeginPhysicsStep();
void MarkSceneLoad();
void Reset();

} // namespace Engine::Time
