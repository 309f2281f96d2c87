#pragma once
// The asset that one guided tutorial is: its steps, when it may start, and which tutorial follows it.
//
//     class LessonStep : public ATutorialStep { … };
//     class Lesson : public ATutorialStepListOf<LessonStep> {};

#include "framework/tutorials/ATutorialStep.h"
#include "framework/tutorials/TutorialWaitUntils.h"

namespace Qorv {

class ATutorialStepList : public DataAsset {
public:
    static void Describe(TypeBuilder<ATutorialStepList>& type);

    const std::string& AnalyticsID() const { return AnalyticsID_; }
    bool Enabled() const { return Enabled_; }
    const ATutorialStep::Actions& SkipActions() const { return SkipActions_; }
    bool HasChainedStepList() const { return HasChainedStepList_; }
    const Ref<ATutorialStepList>& ChainedStepList() const { return ChainedStepList_; }

    virtual int StepCount() const = 0;
    virtual bool IsReadyToStart() const;
    // False, and no step, for an index outside the list.
    virtual bool TryGetStep(int index, Ref<ATutorialStep>& step) const = 0;
    virtual void CancelAnyActiveWaitUntils() const = 0;

private:
    std::string AnalyticsID_;
    bool Enabled_ = true;
    std::vector<Ref<ICondition>> StartConditions_;
    ATutorialStep::Actions SkipActions_;
    bool HasChainedStepList_ = false;
    Ref<ATutorialStepList> ChainedStepList_;
};

template <class TTutorialStep> class ATutorialStepListOf : public ATutorialStepList {
public:
    static void Describe(TypeBuilder<ATutorialStepListOf>& type) {
        type.template Base<ATutorialStepList>();
        type.Field("Steps", &ATutorialStepListOf::Steps_).Was("_steps");
    }

    const std::vector<Ref<TTutorialStep>>& Steps() const { return Steps_; }

    int StepCount() const override { return static_cast<int>(Steps_.size()); }
    bool TryGetStep(int index, Ref<ATutorialStep>& step) const override {
        const bool isInside = 0 <= index && index < StepCount();
        step = isInside ? Ref<ATutorialStep>(Steps_[index]) : nullptr;
        return isInside;
    }
    // A tutorial can end also when an entry is empty.
    void CancelAnyActiveWaitUntils() const override {
        for (const Ref<TTutorialStep>& step : Steps_)
            if (step && step->WaitUntil()) step->WaitUntil()->Cancel();
    }

private:
    std::vector<Ref<TTutorialStep>> Steps_;
};

} // namespace Qorv
