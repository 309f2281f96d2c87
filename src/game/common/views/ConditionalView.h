#pragma once
// Views that ask a condition at the moments that their author picks. A missing condition counts as met.

#include "framework/data/logic/ICondition.h"
#include "framework/viewtree/AViewBehaviour.h"

namespace Entities {

// Flags. Awake is the view's creation, and Start its first frame.
enum class ConditionTrigger { Start = 1, Awake = 2, OnEnable = 4, OnLinked = 8, OnShow = 16 };

namespace ConditionTriggerExtensions {

constexpr bool HasFlagFast(ConditionTrigger value, ConditionTrigger flag) {
    return (static_cast<int>(value) & static_cast<int>(flag)) != 0;
}

} // namespace ConditionTriggerExtensions

class ConditionEvaluateBehaviour : public AViewBehaviour {
public:
    static void Describe(TypeBuilder<ConditionEvaluateBehaviour>& type);

    virtual void Evaluate() = 0;
    bool EvaluateCondition() const { return ConditionExtensions::TryEvaluate(Condition_); }
    void OnLinked(IParentViewBehaviour& parentViewBehaviour) override;

protected:
    void OnCreate() override;
    void OnEnable() override;
    void OnStart() override { EvaluateAt(ConditionTrigger::Start); }
    void OnShow() override;

private:
    void EvaluateAt(ConditionTrigger moment);

    ConditionTrigger Trigger_ = ConditionTrigger::Awake;
    Ref<ICondition> Condition_;
};

// Keeps its target active while the condition holds. Once it has switched its own object off, it asks no more.
class ConditionalView : public ConditionEvaluateBehaviour {
public:
    static void Describe(TypeBuilder<ConditionalView>& type);

    SceneObject& Target() const { return Target_ ? *Target_ : GetObject(); }
    void Evaluate() override { Target().SetActive(EvaluateCondition()); }

private:
    Ref<SceneObject> Target_;
};

} // namespace Entities
