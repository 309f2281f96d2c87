#pragma once
// The row of one quest: its title, its reward, how far it has come, and its state. Every part is optional.

#include "engine/tween/Tween.h"
#include "framework/liveops/quests/QuestTypes.h"

namespace Engine {
class Slider;
class TextBinder;
class TextBlock;
} // namespace Engine

namespace Qorv {

class AMultiStateBehaviour;
class ARewardInstanceDisplayController;

enum class QuestDisplayState { InProgress, Claimable, Claimed };

class AQuestDisplayController : public Component {
public:
    static void Describe(TypeBuilder<AQuestDisplayController>& type);

    const QuestRef& QuestInstance() const { return questInstance_; }
    // Shows the quest and follows it, after which it is no longer new. A missing quest changes nothing.
    virtual void Initialize(const QuestRef& quest);
    virtual void UpdateDisplay();

protected:
    AQuestDisplayController() = default;

    void OnEnable() override;
    void OnDestroy() override;

private:
    void ShowReward();
    void MoveBar(float seconds);
    QuestDisplayState StateOfQuest() const;
    void OnQuestStateUpdated();

    Ref<TextBinder> TitleText_;
    Ref<TextBlock> ProgressPercentageText_;
    Ref<Slider> ProgressBar_;
    float SliderTweenDuration_ = 0.5f;
    Ease SliderEase_ = Ease::OutQuad;
    Ref<TextBlock> ProgressText_;
    Ref<ARewardInstanceDisplayController> RewardDisplay_;
    Ref<AMultiStateBehaviour> StateBehaviour_;

    QuestRef questInstance_;
    Tween barTween_;
    bool isOutOfDate_ = false;
};

} // namespace Qorv
