/*
 * Keeps a number, a toggle or a word in step with the chance held by the
 * RandomRewardDefinitionDisplay on the same object. Showing subscribes to that display's change
 * event and draws its present state; later events redraw through UpdateDisplay, which each
 * subclass fills in, and hiding unsubscribes. The chance is only read here, never changed.
 */
#include "framework/rewards/display/definitions/ProbabilityDisplays.h"

#include "engine/reflection/Describe.h"
#include "engine/text/Text.h"
#include "engine/text/TextBinder.h"
#include "framework/rewards/display/definitions/ProbabilityTranslators.h"
#include "framework/rewards/display/definitions/RandomRewardDefinitionDisplays.h"
#include "framework/ui/state/AToggleableBehaviour.h"

namespace Qorv {

REGISTER_TYPE(AProbabilityDisplay);
REGISTER_TYPE(ProbabilityNumericDisplay);
REGISTER_TYPE(ProbabilityToggleDisplay);
REGISTER_TYPE(ProbabilityVerbalDisplay);

void AProbabilityDisplay::OnShow() {
    AViewBehaviour::OnShow();
    const auto display = GetComponent<RandomRewardDefinitionDisplay>();
    if (!display) return;
    display->OnDisplayChanged().Add(Bind<&AProbabilityDisplay::OnDisplayChanged>(this));
    // The display may have been filled before this view was shown, so the current state is drawn
    // without waiting for the next event.
    UpdateDisplay(*display);
}

void AProbabilityDisplay::OnHide() {
    AViewBehaviour::OnHide();
    // Must name the same method and object as the Add in OnShow.
    if (const auto display = GetComponent<RandomRewardDefinitionDisplay>())
        display->OnDisplayChanged().Remove(Bind<&AProbabilityDisplay::OnDisplayChanged>(this));
}

void AProbabilityDisplay::OnDisplayChanged(ABaseRewardDefinitionDisplay& sender) {
    UpdateDisplay(dynamic_cast<RandomRewardDefinitionDisplay&>(sender));
}

void ProbabilityNumericDisplay::Describe(TypeBuilder<ProbabilityNumericDisplay>& type) {
    type.Base<AProbabilityDisplay>();
    type.Field("ProbabilityText", &ProbabilityNumericDisplay::ProbabilityText_);
}

void ProbabilityNumericDisplay::UpdateDisplay(const RandomRewardDefinitionDisplay& display) {
    if (!ProbabilityText_) return;
    // The chance runs from 0 to 1, so 0.125 gives "12.5 %". Unlike the display's own text, this
    // shows "100 %" for a reward that is always given.
    ProbabilityText_->Content(display.IsProbabilityKnown() ? PercentageText(display.NormalizedProbability() * 100)
                                                           : "");
}

void ProbabilityToggleDisplay::Describe(TypeBuilder<ProbabilityToggleDisplay>& type) {
    type.Base<AProbabilityDisplay>();
    type.Field("ProbabilityToggle", &ProbabilityToggleDisplay::ProbabilityToggle_);
}

void ProbabilityToggleDisplay::UpdateDisplay(const RandomRewardDefinitionDisplay& display) {
    // Stays on for a weighted definition without a total, where the display's own toggle goes off.
    if (ProbabilityToggle_) ProbabilityToggle_->State(!display.IsRandomTurnedOff());
}

void ProbabilityVerbalDisplay::Describe(TypeBuilder<ProbabilityVerbalDisplay>& type) {
    type.Base<AProbabilityDisplay>();
    type.Field("LocalizedProbability", &ProbabilityVerbalDisplay::LocalizedProbability_);
    // Required because UpdateDisplay uses it without a null check.
    type.Field("ProbabilityTranslator", &ProbabilityVerbalDisplay::ProbabilityTranslator_).Required();
}

void ProbabilityVerbalDisplay::UpdateDisplay(const RandomRewardDefinitionDisplay& display) {
    if (!LocalizedProbability_) return;
    const auto& term = ProbabilityTranslator_->GetTermForProbability(display.NormalizedProbability());
    LocalizedProbability_->SetTerm(term.Term().value_or(""));
}

} // namespace Qorv
