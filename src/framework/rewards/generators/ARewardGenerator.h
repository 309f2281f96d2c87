#pragma once
// An asset that makes a new reward each time it is asked. Most are a list of records, each with a preset that makes one
// reward; the kind of generator decides which records have their turn. Saves refer to a generator by its ID.

#include "framework/data/definitions/SavedDefinition.h"
#include "framework/rewards/model/IRewardInstance.h"

namespace Qorv {

// What the caller knows and a generator of the game may need, such as a stage. It is handed down unchanged.
class IRewardGeneratorContext {
public:
    virtual ~IRewardGeneratorContext() = default;
};
using GeneratorContext = Ref<IRewardGeneratorContext>;

// Gives that context to those who don't have it: as an object in a field, or as a service. There may be none.
class IRewardGeneratorContextProvider {
public:
    virtual ~IRewardGeneratorContextProvider() = default;
    virtual GeneratorContext GetContext() const = 0;
};

// Whether a reward of several comes flat, with each currency once.
enum class Simplify { No, Yes };

class ARewardGenerator : public SavedDefinition {
public:
    // Never none: an empty reward if it fails.
    Ref<IRewardInstance> GenerateReward(Simplify simplify = Simplify::No, const GeneratorContext& context = nullptr);
    // All that were asked for, or none.
    RewardList GenerateRewards(int count, Simplify simplify = Simplify::No, const GeneratorContext& context = nullptr);

    virtual bool TryGenerateReward(Simplify simplify, const GeneratorContext& context,
                                   Ref<IRewardInstance>& reward) = 0;
    // When it fails, the list holds what could be made.
    virtual bool TryGenerateRewards(int count, Simplify simplify, const GeneratorContext& context, RewardList& rewards);

    // Whether its presets lead to that generator, at any depth.
    virtual bool ContainsReference(const ARewardGenerator& reference) const { return false; }
    virtual bool IsContextUsable(const GeneratorContext& context, std::string& targetContextName) const;

    template <class TContext> static bool ValidateContext(const GeneratorContext& context, Ref<TContext>& target) {
        target = context.As<TContext>();
        if (!target) LogInvalidContext(typeid(TContext));
        return bool(target);
    }

private:
    static void LogInvalidContext(const std::type_info& needed);
};

// The reward itself, or its simple form.
Ref<IRewardInstance> SimplifiedIf(Simplify simplify, const Ref<IRewardInstance>& reward);

} // namespace Qorv
