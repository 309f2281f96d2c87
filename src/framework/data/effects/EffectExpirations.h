#pragma once
// The rules by which an effect ends: after some turns, after some uses, or on a trigger.

#include "framework/data/definitions/SavedDefinition.h"

namespace Qorv {

// Names something that happens, for effects to react to or to end on.
class EffectTriggerDefinition : public SavedDefinition {};

using EffectTriggers = std::vector<Ref<EffectTriggerDefinition>>;

class AEffectExpiration : public Object {
public:
    static void Describe(TypeBuilder<AEffectExpiration>& type) {}

    virtual bool IsExpired() const = 0;
    virtual Ref<AEffectExpiration> GetCopy() const = 0;
};

class TurnsEffectExpiration : public AEffectExpiration {
public:
    static void Describe(TypeBuilder<TurnsEffectExpiration>& type);

    explicit TurnsEffectExpiration(std::int16_t turns = 0) : RemainingTurns(turns) {}

    bool IsExpired() const override { return RemainingTurns < 1; }
    Ref<AEffectExpiration> GetCopy() const override { return New<TurnsEffectExpiration>(*this); }

    std::int16_t RemainingTurns;
};

class UseCountEffectExpiration : public AEffectExpiration {
public:
    static void Describe(TypeBuilder<UseCountEffectExpiration>& type);

    explicit UseCountEffectExpiration(std::int16_t uses = 0) : RemainingUses(uses) {}

    bool IsExpired() const override { return RemainingUses < 1; }
    Ref<AEffectExpiration> GetCopy() const override { return New<UseCountEffectExpiration>(*this); }

    std::int16_t RemainingUses;
};

class TriggerEffectExpiration : public AEffectExpiration {
public:
    static void Describe(TypeBuilder<TriggerEffectExpiration>& type);

    explicit TriggerEffectExpiration(EffectTriggers triggers = {}) : Triggers_(std::move(triggers)) {}

    bool IsExpired() const override { return IsExpired_; }
    Ref<AEffectExpiration> GetCopy() const override { return New<TriggerEffectExpiration>(*this); }
    // Whether it has expired, on this trigger or before.
    bool TryExpire(const Ref<EffectTriggerDefinition>& trigger);

private:
    bool IsExpired_ = false;
    EffectTriggers Triggers_;
};

} // namespace Qorv
