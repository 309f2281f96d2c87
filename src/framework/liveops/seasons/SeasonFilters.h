#pragma once
// Authored tests by which views and reminders pick their season.

#include "framework/data/logic/ActivationRules.h"

namespace Qorv {

class SeasonInstance;
class SeasonModuleID;

class ISeasonFilter {
public:
    virtual ~ISeasonFilter() = default;
    virtual bool Filter(const SeasonInstance& season) const = 0;
};

enum class FilterRule { Contains, NotContains };

// Asks whether the season has a module, active or not.
class UniqueModuleSeasonFilter : public Object, public virtual ISeasonFilter {
public:
    static void Describe(TypeBuilder<UniqueModuleSeasonFilter>& type);

    UniqueModuleSeasonFilter() = default;
    UniqueModuleSeasonFilter(FilterRule activationRule, Ref<SeasonModuleID> moduleID)
        : ActivationRule_(activationRule), ModuleID_(std::move(moduleID)) {}

    bool Filter(const SeasonInstance& season) const override;

private:
    FilterRule ActivationRule_ = FilterRule::Contains;
    Ref<SeasonModuleID> ModuleID_;
};

// Asks whether all of its filters pass.
class CompoundSeasonFilter : public Object, public virtual ISeasonFilter {
public:
    static void Describe(TypeBuilder<CompoundSeasonFilter>& type);

    bool Filter(const SeasonInstance& season) const override;

private:
    BoolActivationRule ActivationRule_ = BoolActivationRule::IsTrue;
    std::vector<Ref<ISeasonFilter>> Filters_;
};

} // namespace Qorv
