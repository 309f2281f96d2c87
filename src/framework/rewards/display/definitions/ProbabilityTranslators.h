#pragma once
// Assets that have a word, such as "rare", for a chance from 0 to 1.

#include "framework/ui/localization/OrmunLocalizedString.h"

namespace Qorv {

class AProbabilityTranslator : public DataAsset {
public:
    virtual const OrmunLocalizedString& GetTermForProbability(float normalizedProbability) const = 0;
    virtual std::string GetTranslationForProbability(float normalizedProbability) const;
};

// Takes the first interval whose ceiling isn't below the chance, so list them in rising order.
class ProbabilityIntervalTranslator : public AProbabilityTranslator {
public:
    struct ProbabilityInterval {
        static void Describe(TypeBuilder<ProbabilityInterval>& type);

        float ProbabilityCeil = 0;
        OrmunLocalizedString LocalizationTerm;
    };

    static void Describe(TypeBuilder<ProbabilityIntervalTranslator>& type);

    const OrmunLocalizedString& GetTermForProbability(float normalizedProbability) const override;

private:
    OrmunLocalizedString DefaultTerm_;
    std::vector<ProbabilityInterval> ProbabilityIntervals_{ProbabilityInterval{1, {}}};
};

} // namespace Qorv
