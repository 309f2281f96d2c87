#pragma once
// The bridge to a web page that hosts the game. The page pauses and resumes the game by calling it by name, and nested
// pauses need as many resumes.

#include "framework/core/services/AService.h"

namespace Entities {

class WebGLManager : public ALoadableServiceManager<WebGLManager> {
public:
    static void Describe(TypeBuilder<WebGLManager>& type);

    void OnGamePaused();
    void OnGameResumed();

    // A browser build tells its page of these moments. Elsewhere there is no page to tell.
    void TriggerHappyTime() {}
    void GameplayStart() {}
    void GameplayStop() {}
    void SyncSaveData() {}

protected:
    Task<> LoadRoutine(Action<float> progress) override;

private:
    static void IsPaused(bool paused);

    int pauseCounter_ = 0;
};

} // namespace Entities
