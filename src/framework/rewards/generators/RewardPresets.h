#pragma once
// A preset is the part of a generator's record that makes one reward. A modifier then changes what it has made.

#include "framework/rewards/generators/ARewardGenerator.h"

namespace Qorv {

class ARewardModifier : public Object {
public:
    static void Describe(TypeBuilder<ARewardModifier>&) {}

    virtual void ModifyReward(const Ref<IRewardInstance>& reward, const GeneratorContext& context) const = 0;
    // For a number that a display shows.
    virtual bool TryModifyDisplayValue(int& baseValue) const { return false; }
};

class ARewardPreset : public Object {
public:
    static void Describe(TypeBuilder<ARewardPreset>&) {}

    // Whether a roll table may pick it.
    virtual bool IsAvailable(const GeneratorContext& context) const { return true; }
    virtual bool ContainsReference(const ARewardGenerator& reference) const { return false; }
    virtual bool TryGenerateReward(Simplify simplify, const GeneratorContext& context,
                                   Ref<IRewardInstance>& reward) const = 0;
};

class EmptyRewardPreset : public ARewardPreset {
public:
    bool TryGenerateReward(Simplify simplify, const GeneratorContext& context,
                           Ref<IRewardInstance>& reward) const override;
};

class AModifiedRewardPreset : public ARewardPreset {
public:
    static void Describe(TypeBuilder<AModifiedRewardPreset>& type);

    // May be none.
    const Ref<ARewardModifier>& Modifier() const { return Modifier_; }
    void ModifyReward(const Ref<IRewardInstance>& reward, const GeneratorContext& context) const;

private:
    Ref<ARewardModifier> Modifier_;
};

// Gives the reward of another generator: ARewardGeneratorPreset<> of any, ARewardGeneratorPreset<T> of a T.
template <class...> class ARewardGeneratorPreset;

template <> class ARewardGeneratorPreset<> : public AModifiedRewardPreset {
public:
    virtual Ref<ARewardGenerator> BaseGenerator() const = 0;

    bool ContainsReference(const ARewardGenerator& reference) const override;
    bool TryGenerateReward(Simplify simplify, const GeneratorContext& context,
                           Ref<IRewardInstance>& reward) const override;
};

template <class TGenerator> class ARewardGeneratorPreset<TGenerator> : public ARewardGeneratorPreset<> {
public:
    static void Describe(TypeBuilder<ARewardGeneratorPreset>& type) {
        type.template Base<ARewardGeneratorPreset<>>();
        type.Field("Generator", &ARewardGeneratorPreset::Generator_).Saved("Gen");
    }

    const Ref<TGenerator>& Generator() const { return Generator_; }
    Ref<ARewardGenerator> BaseGenerator() const override { return Generator_; }

private:
    Ref<TGenerator> Generator_;
};

} // namespace Qorv
