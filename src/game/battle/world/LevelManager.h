#pragma once
// Tells features outside the battle whether one is being played: from its start until its world is destroyed.

#include "framework/core/services/AService.h"

namespace Entities {

class LevelManager : public ALoadableServiceManager<LevelManager> {
public:
    bool IsPlaying() const { return isPlaying_; }
    void IsPlaying(bool isPlaying) { isPlaying_ = isPlaying; }
    Signal<>& OnLevelStartedSignal() { return onLevelStarted_; }
    Signal<>& OnLevelFinishedSignal() { return onLevelFinished_; }

    // A repeated call does nothing.
    void StartLevel();
    void FinishLevel();

protected:
    Task<> LoadRoutine(Action<float> progress) override { co_return; }

private:
    bool isPlaying_ = false;
    Signal<> onLevelStarted_;
    Signal<> onLevelFinished_;
};

} // namespace Entities
