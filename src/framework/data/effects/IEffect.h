#pragma once
// Something temporary on an owner, with a priority, rules for when it ends, and perhaps an origin. Effects lie in
// containers, which drop one when it expires or is disposed.

#include "framework/data/effects/EffectExpirations.h"
#include "framework/data/logic/PriorityList.h"

#include <span>

namespace Qorv {

// Who or what caused an effect.
class AEffectOrigin : public Object {
public:
    static void Describe(TypeBuilder<AEffectOrigin>& type) {}

    virtual Ref<AEffectOrigin> GetCopy() const = 0;
    virtual void CopyValuesTo(AEffectOrigin& other) const {}
};

class IEffect : public virtual IIntPriorityItem {
public:
    // The highest priority comes first.
    int CompareTo(const IEffect& other) const { return NaturalOrder(other.ItemPriority(), ItemPriority()); }
    virtual Ref<IEffect> GetCopy() const = 0;

    virtual std::vector<Ref<AEffectExpiration>>& ExpirationMods() = 0;
    // The first of that class.
    template <class T> bool TryGetExpirationMod(Ref<T>& expiration) {
        for (const Ref<AEffectExpiration>& candidate : ExpirationMods())
            if ((expiration = candidate.As<T>())) return true;
        return false;
    }

    virtual const Ref<AEffectOrigin>& EffectOrigin() const = 0;
    virtual void SetEffectOrigin(Ref<AEffectOrigin> origin) = 0;
    template <class T> bool TryGetEffectOrigin(Ref<T>& origin) const { return bool(origin = EffectOrigin().As<T>()); }

    // These two count a use or a turn, and say whether that made the effect expire.
    virtual bool OnEffectApplied() = 0;
    virtual bool OnTurnIncrement() = 0;
    virtual void OnTriggerActivated(const Ref<EffectTriggerDefinition>& trigger, const Any& target,
                                    std::span<const Any> arguments) = 0;

    virtual Event<IEffect&>& OnExpiredEvent() = 0;
    virtual Event<IEffect&>& OnEffectChanged() = 0;
    virtual Event<IEffect&>& OnDisposeEvent() = 0;
    virtual void Expire() = 0;
    virtual void InvokeEventChanged() = 0;
};

class ITriggerEffect : public virtual IEffect {
public:
    virtual const EffectTriggers& Triggers() const = 0;
    bool HasTriggers() const { return !Triggers().empty(); }
    bool ReactsTo(const Ref<EffectTriggerDefinition>& trigger) const {
        return std::ranges::count(Triggers(), trigger) > 0;
    }
};

enum class StatusEffectType { Neutral, Positive, Negative };

// What a display needs to know of an effect.
struct StatusEffect {
    StatusEffectType EffectType = StatusEffectType::Neutral;
    int UsesLeft = 0;
    int TurnsLeft = 0;
};

} // namespace Qorv
