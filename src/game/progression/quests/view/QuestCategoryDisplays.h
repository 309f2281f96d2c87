#pragma once
// A list with one row for each current quest of a category. From Initialize on it follows the category, at most once a
// frame. Rows for which there is no quest stay, and are empty.

#include "framework/liveops/quests/QuestTypes.h"

namespace Qorv {
class ATimedQuestCategoryDefinition;
class AToggleableBehaviour;
class SimpleTimerView;
} // namespace Qorv

namespace Entities {

class ABaseQuestDisplayController;

class ABaseQuestCategoryDisplay : public Component {
public:
    static void Describe(TypeBuilder<ABaseQuestCategoryDisplay>& type);

    virtual AQuestCategoryDefinition& CategoryDefinition() const = 0;
    virtual void Initialize();

protected:
    virtual void SpawnDisplays();
    virtual void UpdateDisplays();
    void OnEnable() override;

private:
    void AddMissingDisplays();
    void OnCategoryStateUpdated();

    std::vector<Ref<ABaseQuestDisplayController>> QuestDisplays_;
    Ref<SimpleTimerView> SwapCooldownTimer_;
    Ref<AToggleableBehaviour> SwapCooldownToggle_; // It is on while no quest can be swapped.
    Ref<AToggleableBehaviour> HasActiveQuestsToggle_;
    // With this, Initialize replaces the rows by as many copies of the template as there are quests.
    bool ShouldDynamicallySpawn_ = false;
    Ref<ABaseQuestDisplayController> QuestDisplayTembrel_;
    Ref<Transform> QuestDisplayParent_;

    bool isOutOfDate_ = false;
};

class BaseQuestCategoryDisplay : public ABaseQuestCategoryDisplay {
public:
    static void Describe(TypeBuilder<BaseQuestCategoryDisplay>& type);

    AQuestCategoryDefinition& CategoryDefinition() const override;

private:
    Ref<AQuestCategoryDefinition> CategoryDefinition_;
};

// It can also count down to the category's next reset.
class TimedQuestCategoryDisplay : public ABaseQuestCategoryDisplay {
public:
    static void Describe(TypeBuilder<TimedQuestCategoryDisplay>& type);

    AQuestCategoryDefinition& CategoryDefinition() const override;
    void Initialize() override;

private:
    Ref<ATimedQuestCategoryDefinition> CategoryDefinition_;
    Ref<SimpleTimerView> TimerView_;
};

} // namespace Entities
