/*
 * Runs a list of waves against the time it is given. One entry is armed at a time, with a wait and
 * a number of units left; each pass of the loop uses up the wait, spawns, and then sets the next
 * wait or moves on through UpdateNewEntry. After the list the player disarms itself or arms the
 * last wave again.
 */
#include "game/battle/world/SpawnSequencePlayer.h"

#include "framework/utils/logging/Debug.h"

namespace Entities {
namespace {

// Anything much shorter would vanish in the rounding of a frame's time.
constexpr float ShortestRepetition = 0.001f;

float DurationOf(const SequenceEntry& entry) {
    // Three units have two gaps: a delay of 2 and gaps of 0.5 make 3.
    return std::max(entry.Delay, 0.0f) + std::max(entry.PerUnitDelay, 0.0f) * float(std::max(entry.Count, 1) - 1);
}

} // namespace

SpawnSequencePlayer::SpawnSequencePlayer(std::vector<SequenceEntry> entries, Ending ending, Action<UnitType> spawn)
    : entries_(std::move(entries)), ending_(ending), spawn_(std::move(spawn)) {
    if (entries_.empty()) return;
    index_ = 0;
    UpdateNewEntry();
}

void SpawnSequencePlayer::RemoveDeltaTime(float deltaTime) {
    while (armedEntry_) {
        if (timeToSpawn_ > deltaTime) {
            timeToSpawn_ -= deltaTime;
            return;
        }
        // A negative wait must not hand out time, or a repeating wave would never use a frame up.
        deltaTime -= std::max(timeToSpawn_, 0.0f);

        // A wave with a count of 0 still uses up its delay, then moves on.
        if (remainingSpawnCount_ > 0) SpawnUnit();
        if (remainingSpawnCount_ > 0) {
            timeToSpawn_ = armedEntry_->PerUnitDelay;
            continue;
        }
        // At -1 the last wave is repeating, and a step to 0 would start the list over.
        if (index_ >= 0) ++index_;
        UpdateNewEntry();
    }
}

void SpawnSequencePlayer::SpawnUnit() {
    const UnitType type = armedEntry_->Type;
    if (type < UnitType::Unit1 || type > UnitType::Unit3) throw ArgumentOutOfRangeException("unitType");
    spawn_(type);
    --remainingSpawnCount_;
}

void SpawnSequencePlayer::UpdateNewEntry() {
    if (index_ >= WaveCount()) index_ = -1;
    armedEntry_.reset();
    if (index_ >= 0 || CanRepeat()) {
        armedEntry_ = index_ >= 0 ? entries_[std::size_t(index_)] : entries_.back();
        timeToSpawn_ = armedEntry_->Delay;
        remainingSpawnCount_ = armedEntry_->Count;
    }
    // Comes last, so that listeners already read the new index.
    waveFinished_.Dispatch();
}

bool SpawnSequencePlayer::CanRepeat() const {
    if (ending_ != Ending::RepeatLastWave) return false;
    // A repeated wave that takes no time would keep the loop in RemoveDeltaTime running forever.
    if (DurationOf(entries_.back()) >= ShortestRepetition) return true;
    Debug::LogError("The last wave takes no time, so it is not repeated.");
    return false;
}

} // namespace Entities
