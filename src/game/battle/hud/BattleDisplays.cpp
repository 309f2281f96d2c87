/*
 * Keeps two battle labels up to date, one by polling and one by event. LevelResourceDisplay reads
 * the food variable in every frame, moves the bar each time, but writes the number only when its
 * whole part changes. WaveCounterDisplay does nothing per frame: it hides itself on creation,
 * subscribes to the wave event, and from then on each event sets its visibility, its last-wave
 * state and its text.
 */
#include "game/battle/hud/BattleDisplays.h"

#include "engine/reflection/Describe.h"
#include "engine/text/Text.h"
#include "engine/text/TextBinder.h"
#include "framework/core/game/AGame.h"
#include "framework/data/variables/Variables.h"
#include "framework/ui/progress/AProgressBarController.h"
#include "framework/ui/state/AToggleableBehaviour.h"
#include "framework/utils/logging/Debug.h"
#include "game/battle/world/BattleEvents.h"

namespace Entities {

REGISTER_TYPE(LevelResourceDisplay);
REGISTER_TYPE(WaveCounterDisplay);

void LevelResourceDisplay::Describe(TypeBuilder<LevelResourceDisplay>& type) {
    type.Base<Component>();
    type.Field("LevelResource", &LevelResourceDisplay::LevelResource_).Required();
    type.Field("ProgressBarController", &LevelResourceDisplay::ProgressBarController_).Required();
    type.Field("ResourceText", &LevelResourceDisplay::ResourceText_).Required();
}

void LevelResourceDisplay::OnFrame() {
    const float food = LevelResource_->GetValue();
    // The bar shows the fraction and the text the whole part of the same reading: food of 3.75
    // gives a bar at 0.75 and the number 3.
    ProgressBarController_->Progress(std::fmod(food, 1.0f));

    const int count = Numbers::FloorToInt(food);
    // The stored count is empty until the first frame, so the first comparison always fails and
    // even a count of 0 gets written.
    if (count == currentResourceCount_) return;
    currentResourceCount_ = count;
    ResourceText_->Content(ToText(count));
}

void WaveCounterDisplay::Describe(TypeBuilder<WaveCounterDisplay>& type) {
    type.Base<Component>();
    type.Field("CurrentWaveText", &WaveCounterDisplay::CurrentWaveText_).Required();
    type.Field("IsVisibleToggle", &WaveCounterDisplay::IsVisibleToggle_).Required();
    type.Field("IsLastWaveToggle", &WaveCounterDisplay::IsLastWaveToggle_).Required();
}

void WaveCounterDisplay::OnCreate() {
    // Stays hidden until an event says that the wave is active.
    IsVisibleToggle_->State(false);
    AGame::GlobalEventAggregator()->Register<EventBattleWaveChanged>(
        Bind<&WaveCounterDisplay::OnCurrentWaveChanged>(this));
}

void WaveCounterDisplay::OnCurrentWaveChanged(EventBattleWaveChanged event) {
    IsVisibleToggle_->State(event.IsActive);
    SetWaveText(event.WaveNumber, event.TotalWaveCount);
}

void WaveCounterDisplay::SetWaveText(int currentWave, int maxWave) {
    // A wave number below 1 stands for the last wave. The toggle then takes over and the text
    // keeps its old values, since a 0 would make no sense in it.
    const bool isLastWave = currentWave < 1;
    IsLastWaveToggle_->State(isLastWave);
    if (isLastWave) return;
    // This runs inside the battle's own event, which a broken label mustn't cut short.
    try {
        CurrentWaveText_->SetParameterValue("VALUE1", currentWave);
        CurrentWaveText_->SetParameterValue("VALUE2", maxWave);
    } catch (const std::exception& error) {
        Debug::LogError(std::string("Error setting wave text: ") + error.what(), this);
    }
}

} // namespace Entities
