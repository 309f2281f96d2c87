#pragma once
// Further ways to show the chance of the RandomRewardDefinitionDisplay on the same object: as a number, by a toggle, or
// in a word. They follow it while they are shown.

#include "framework/viewtree/AViewBehaviour.h"

namespace Engine {
class Text;
class TextBinder;
} // namespace Engine

namespace Qorv {

class ABaseRewardDefinitionDisplay;
class AProbabilityTranslator;
class AToggleableBehaviour;
class RandomRewardDefinitionDisplay;

class AProbabilityDisplay : public AViewBehaviour {
protected:
    void OnShow() override;
    void OnHide() override;
    virtual void UpdateDisplay(const RandomRewardDefinitionDisplay& display) = 0;

private:
    void OnDisplayChanged(ABaseRewardDefinitionDisplay& sender);
};

class ProbabilityNumericDisplay : public AProbabilityDisplay {
public:
    static void Describe(TypeBuilder<ProbabilityNumericDisplay>& type);

private:
    void UpdateDisplay(const RandomRewardDefinitionDisplay& display) override;

    Ref<Text> ProbabilityText_;
};

class ProbabilityToggleDisplay : public AProbabilityDisplay {
public:
    static void Describe(TypeBuilder<ProbabilityToggleDisplay>& type);

private:
    void UpdateDisplay(const RandomRewardDefinitionDisplay& display) override;

    Ref<AToggleableBehaviour> ProbabilityToggle_; // On unless the reward is always given.
};

class ProbabilityVerbalDisplay : public AProbabilityDisplay {
public:
    static void Describe(TypeBuilder<ProbabilityVerbalDisplay>& type);

private:
    void UpdateDisplay(const RandomRewardDefinitionDisplay& display) override;

    Ref<TextBinder> LocalizedProbability_;
    Ref<AProbabilityTranslator> ProbabilityTranslator_;
};

} // namespace Qorv
