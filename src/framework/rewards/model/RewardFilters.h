/*
 * Gives rewards one common yes-or-no test, so that callers need not know whether it is a single
 * filter, a combination or a shared asset. The combination and the definition hold other filters
 * by the same interface, which lets them nest freely. The holder exists so that an asset can take
 * the place of a filter within another one.
 */
#pragma once
// Authored tests of a reward, and the ways to combine and share them.

#include "engine/base/FunctionRef.h"
#include "framework/rewards/model/IRewardInstance.h"

namespace Qorv {

class IRewardFilter {
public:
    virtual ~IRewardFilter() = default;
    virtual bool Evaluate(const Ref<IRewardInstance>& reward) const = 0;
};

class IFilteredRewardGenerator {
public:
    virtual ~IFilteredRewardGenerator() = default;
    virtual bool TryCreateRewardWithException(FunctionRef<bool(const Ref<IRewardInstance>&)> filter,
                                              Ref<IRewardInstance>& reward) = 0;
};

class MultiRewardFilter : public Object, public virtual IRewardFilter {
public:
    enum class Operation { And, Or };

    static void Describe(TypeBuilder<MultiRewardFilter>& type);

    bool Evaluate(const Ref<IRewardInstance>& reward) const override;

private:
    // Data that names no operation asks for all filters to pass.
    Operation Operation_ = Operation::And;
    std::vector<Ref<IRewardFilter>> Filters_;
};

// A filter as an asset of its own.
class RewardFilterDefinition : public DataAsset, public virtual IRewardFilter {
public:
    static void Describe(TypeBuilder<RewardFilterDefinition>& type);

    bool Evaluate(const Ref<IRewardInstance>& reward) const override;

private:
    Ref<IRewardFilter> Filter_;
    // A definition without a filter turns every reward down unless its data says otherwise.
    bool DefaultValue_ = false;
};

class RewardFilterDefinitionHolder : public Object, public virtual IRewardFilter {
public:
    static void Describe(TypeBuilder<RewardFilterDefinitionHolder>& type);

    bool Evaluate(const Ref<IRewardInstance>& reward) const override { return Definition_->Evaluate(reward); }

private:
    Ref<RewardFilterDefinition> Definition_;
};

} // namespace Qorv
