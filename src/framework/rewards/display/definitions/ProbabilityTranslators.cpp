/*
 * Maps a chance from 0 to 1 to a localized term by comparing it with a list of ceilings, and can
 * resolve that term to text.
 */
#include "framework/rewards/display/definitions/ProbabilityTranslators.h"

#include "engine/reflection/Describe.h"
#include "framework/ui/localization/LocalizedStringExtensions.h"

namespace Qorv {

REGISTER_TYPE(AProbabilityTranslator);
REGISTER_TYPE(ProbabilityIntervalTranslator);

std::string AProbabilityTranslator::GetTranslationForProbability(float normalizedProbability) const {
    return LocalizedStringExtensions::GetSafeLocalizedString(GetTermForProbability(normalizedProbability));
}

void ProbabilityIntervalTranslator::ProbabilityInterval::Describe(TypeBuilder<ProbabilityInterval>& type) {
    type.Field("ProbabilityCeil", &ProbabilityInterval::ProbabilityCeil);
    type.Field("LocalizationTerm", &ProbabilityInterval::LocalizationTerm);
}

void ProbabilityIntervalTranslator::Describe(TypeBuilder<ProbabilityIntervalTranslator>& type) {
    type.Base<AProbabilityTranslator>();
    type.Field("DefaultTerm", &ProbabilityIntervalTranslator::DefaultTerm_);
    type.Field("ProbabilityIntervals", &ProbabilityIntervalTranslator::ProbabilityIntervals_);
}

const OrmunLocalizedString& ProbabilityIntervalTranslator::GetTermForProbability(float normalizedProbability) const {
    // Ceilings are inclusive: with 0.1, 0.5 and 1, a chance of 0.1 gets the first term and 0.11
    // the second. The result refers into this asset, so it mustn't outlive it.
    for (const ProbabilityInterval& interval : ProbabilityIntervals_)
        if (interval.ProbabilityCeil >= normalizedProbability) return interval.LocalizationTerm;
    // Reached when the list is empty or the chance lies above every ceiling.
    return DefaultTerm_;
}

} // namespace Qorv
