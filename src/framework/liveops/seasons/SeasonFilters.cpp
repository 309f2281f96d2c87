/*
 * Tests a season against authored filters, and lets a rule decide which outcome counts as a pass.
 * A compound calls its parts through the common interface, so it can hold other compounds.
 */
#include "framework/liveops/seasons/SeasonFilters.h"

#include "framework/liveops/seasons/modules/UniqueSeasonModule.h"

namespace Qorv {

REGISTER_ENUM(FilterRule, Contains, NotContains);
REGISTER_TYPE(UniqueModuleSeasonFilter);
REGISTER_TYPE(CompoundSeasonFilter);

void UniqueModuleSeasonFilter::Describe(TypeBuilder<UniqueModuleSeasonFilter>& type) {
    type.Implements<ISeasonFilter>();
    type.Field("ActivationRule", &UniqueModuleSeasonFilter::ActivationRule_);
    type.Field("ModuleID", &UniqueModuleSeasonFilter::ModuleID_);
}

bool UniqueModuleSeasonFilter::Filter(const SeasonInstance& season) const {
    Ref<UniqueSeasonModule> module;
    // With NotContains the right side is false, so the filter passes exactly when the module isn't
    // found.
    return season.TryGetModule(ModuleID_, module) == (ActivationRule_ == FilterRule::Contains);
}

void CompoundSeasonFilter::Describe(TypeBuilder<CompoundSeasonFilter>& type) {
    type.Implements<ISeasonFilter>();
    type.Field("ActivationRule", &CompoundSeasonFilter::ActivationRule_);
    type.Field("Filters", &CompoundSeasonFilter::Filters_);
}

bool CompoundSeasonFilter::Filter(const SeasonInstance& season) const {
    const auto passes = [&](const Ref<ISeasonFilter>& filter) { return filter->Filter(season); };
    // The rule is applied to the joint answer and not to each filter, so a negated rule means that
    // not all pass, rather than that none does. Each entry of Filters_ must be set, since it is
    // called without a check.
    return Satisfies(ActivationRule_, Matches(ListConditionMatchType::All, Filters_, passes));
}

} // namespace Qorv
