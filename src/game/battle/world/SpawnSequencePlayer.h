#pragma once
// Plays the enemy's waves as game time is fed to it. What a frame overshoots is carried over, so the timing doesn't
// depend on the frame rate, and a long frame spawns all that it covers.

#include "game/battle/world/EnemySpawnSequence.h"

namespace Entities {

class SpawnSequencePlayer {
public:
    enum class Ending { Stop, RepeatLastWave };

    // Arms the first wave, before anybody can listen.
    SpawnSequencePlayer(std::vector<SequenceEntry> entries, Ending ending, Action<UnitType> spawn);

    int WaveCount() const { return static_cast<int>(entries_.size()); }
    // -1 once the waves have run out, and while the last one repeats.
    int CurrentSequenceIndex() const { return index_; }
    bool IsAllSpawned() const { return index_ == -1; }
    // Dispatched whenever a wave is armed, and when the waves run out.
    Signal<>& WaveFinishedSignal() { return waveFinished_; }

    void RemoveDeltaTime(float deltaTime);
    void Update(float deltaTime) { RemoveDeltaTime(deltaTime); }

private:
    void SpawnUnit();
    void UpdateNewEntry();
    bool CanRepeat() const;

    std::vector<SequenceEntry> entries_;
    Ending ending_;
    Action<UnitType> spawn_;
    int index_ = -1;
    std::optional<SequenceEntry> armedEntry_;
    float timeToSpawn_ = 0;
    int remainingSpawnCount_ = 0;
    Signal<> waveFinished_;
};

} // namespace Entities
