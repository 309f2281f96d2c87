#pragma once
// Makes a scene from its file. The scene is named after the last part of its ID, and its objects are created and
// enabled when the load is done; their start hooks follow before the next update.

#include "engine/async/Task.h"
#include "engine/scene/Scene.h"

namespace Engine {

// A single load first unloads all other scenes and makes the new one active.
enum class SceneLoadMode { Single, Additive };

// Below High, no more than one scene is made in a frame, however many are waiting.
enum class LoadPriority { Low, BelowNormal, Normal, High };

namespace SceneLoader {

// A bare name stands for that scene in assets/scenes/; an ID stays as it is.
std::string IDOf(const std::string& name);

// Throws, with nothing unloaded, if there is no such scene or its file is broken.
Ref<Scene> Load(const std::string& id, SceneLoadMode mode = SceneLoadMode::Single);

// Both do their work at the start of the next frame. Unloading what isn't loaded is done at once.
Task<Ref<Scene>> LoadAsync(std::string id, SceneLoadMode mode = SceneLoadMode::Single);
Task<> UnloadAsync(Ref<Scene> scene);

LoadPriority Priority();
void Priority(LoadPriority priority);

// The scene that the program started with, which a reboot loads again.
const std::string& FirstSceneID();

// Makes the next load the first again.
void Reset();

} // namespace SceneLoader

// A static object whose function runs once, when the first scene's objects are created and before any of them starts.
// Lower orders run first.
struct AfterFirstScene {
    explicit AfterFirstScene(void (*run)(), int order = 0);
};

} // namespace Engine
