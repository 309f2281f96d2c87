#pragma once
// Components with which an author switches an object or a toggle by a condition, without code. They differ in when
// they ask, and in what a missing condition means.

#include "framework/data/logic/IRequirement.h"
#include "framework/viewtree/AViewBehaviour.h"
#include "framework/viewtree/ParentViewBehaviour.h"

namespace Qorv {

class AToggleableBehaviour;

// Deactivates its own object unless the condition is there and holds. It asks again at every activation.
class ConditionalDisabler : public Component {
public:
    static void Describe(TypeBuilder<ConditionalDisabler>& type);

protected:
    void OnEnable() override { Check(); }
    void OnStart() override { Check(); }

private:
    void Check() { GetObject().SetActive(EnabledIfTrue_ && EnabledIfTrue_->Evaluate()); }

    Ref<ICondition> EnabledIfTrue_;
};

// This and the next ask once, and take a missing condition as met.
class AwakeConditionEnabler : public Component {
public:
    static void Describe(TypeBuilder<AwakeConditionEnabler>& type);

protected:
    void OnCreate() override { GetObject().SetActive(ConditionExtensions::TryEvaluate(Condition_)); }

private:
    Ref<ICondition> Condition_;
};

class AwakeConditionToggle : public Component {
public:
    static void Describe(TypeBuilder<AwakeConditionToggle>& type);

protected:
    void OnCreate() override;

private:
    Ref<ICondition> Condition_;
    Ref<AToggleableBehaviour> Toggle_;
};

// This and the next ask at every show, and change nothing without a condition.
class OnShowConditionEnabler : public ParentViewBehaviour {
public:
    static void Describe(TypeBuilder<OnShowConditionEnabler>& type);

protected:
    void OnShow() override;

private:
    Ref<ICondition> Condition_;
    Ref<SceneObject> ObjectToEnable_;
};

class OnShowConditionToggle : public ParentViewBehaviour {
public:
    static void Describe(TypeBuilder<OnShowConditionToggle>& type);

protected:
    void OnShow() override;

private:
    Ref<ICondition> Condition_;
    Ref<AToggleableBehaviour> Toggle_;
};

// Follows its requirement for as long as it is shown, and takes a missing one as met.
class OnShowRequirementToggle : public AViewBehaviour {
public:
    static void Describe(TypeBuilder<OnShowRequirementToggle>& type);

protected:
    void OnShow() override;
    void OnHide() override;

private:
    void UpdateState();

    Ref<IRequirement> Requirement_;
    Ref<AToggleableBehaviour> Toggle_;

    bool isWatching_ = false;
};

} // namespace Qorv
