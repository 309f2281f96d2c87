#pragma once
// The two displays of a battle that look after themselves: the food, and the wave.

#include "engine/Engine.h"

namespace Engine {
class Text;
class TextBinder;
} // namespace Engine

namespace Qorv {
class AProgressBarController;
class AToggleableBehaviour;
class FloatVariable;
} // namespace Qorv

namespace Entities {

struct EventBattleWaveChanged;

// The whole pieces of food as a number, and the way to the next one as a bar.
class LevelResourceDisplay : public Component {
public:
    static void Describe(TypeBuilder<LevelResourceDisplay>& type);

protected:
    void OnFrame() override;

private:
    Ref<FloatVariable> LevelResource_;
    Ref<AProgressBarController> ProgressBarController_;
    Ref<Text> ResourceText_;

    std::optional<int> currentResourceCount_;
};

// It must be active before the battle starts, to hear of the first wave.
class WaveCounterDisplay : public Component {
public:
    static void Describe(TypeBuilder<WaveCounterDisplay>& type);

protected:
    void OnCreate() override;

private:
    void OnCurrentWaveChanged(EventBattleWaveChanged event);
    void SetWaveText(int currentWave, int maxWave);

    Ref<TextBinder> CurrentWaveText_; // With the gaps VALUE1 and VALUE2.
    Ref<AToggleableBehaviour> IsVisibleToggle_;
    Ref<AToggleableBehaviour> IsLastWaveToggle_;
};

} // namespace Entities
