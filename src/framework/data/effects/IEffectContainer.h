#pragma once
// What holds effects, or groups such holders. Every query adds to a list of the caller's, which keeps them in the
// order of their priorities, and returns that list.

#include "engine/base/FunctionRef.h"
#include "framework/data/effects/IEffect.h"

namespace Qorv {

using EffectList = std::vector<Ref<IEffect>>;

class IReadonlyEffectContainer {
public:
    virtual ~IReadonlyEffectContainer() = default;

    virtual Event<IReadonlyEffectContainer&>& OnEffectsUpdatedEvent() = 0;
    // The visitor must not add or remove effects.
    virtual void ForEachEffect(FunctionRef<void(const Ref<IEffect>&)> visit) const = 0;

    bool HasEffects() const { return ContainsEffect<IEffect>(); }
    template <class T> bool ContainsEffect() const {
        bool isFound = false;
        ForEachEffect([&](const Ref<IEffect>& effect) { isFound = isFound || effect.Is<T>(); });
        return isFound;
    }

    PriorityList<Ref<IEffect>>& GetEffects(PriorityList<Ref<IEffect>>& destination) const {
        return GetFilteredEffects(destination);
    }
    template <class T> PriorityList<Ref<T>>& GetFilteredEffects(PriorityList<Ref<T>>& destination) const {
        return CastFilteredEffects<T>(destination);
    }
    template <class T>
    PriorityList<Ref<T>>& GetFilteredTriggerEffects(const Ref<EffectTriggerDefinition>& trigger,
                                                    PriorityList<Ref<T>>& destination) const {
        return CastFilteredEffects<T>(destination, [&](T& effect) { return effect.ReactsTo(trigger); });
    }
    template <class TFiltered, class TBase>
    PriorityList<Ref<TBase>>& CastFilteredEffects(PriorityList<Ref<TBase>>& destination,
                                                  const Callback<bool(TFiltered&)>& filter = nullptr) const {
        ForEachEffect([&](const Ref<IEffect>& effect) {
            const Ref<TFiltered> candidate = effect.As<TFiltered>();
            if (candidate && (!filter || filter(*candidate))) destination.Add(candidate);
        });
        return destination;
    }
};

// `dispatch` says whether listeners hear of the change.
class IEffectContainer : public virtual IReadonlyEffectContainer {
public:
    virtual void AddEffect(const Ref<IEffect>& effect, bool dispatch = true) = 0;
    virtual bool RemoveEffect(const Ref<IEffect>& effect, bool dispatch = true) = 0;
};

class IEffectContainerGroup : public virtual IReadonlyEffectContainer {
public:
    virtual void AddEffectContainer(const Ref<IReadonlyEffectContainer>& container, bool dispatch = true) = 0;
    virtual void RemoveEffectContainer(const Ref<IReadonlyEffectContainer>& container, bool dispatch = true) = 0;
};

// Keeps effects as plain data, in a save object for one. An EffectContainerProxy brings them to life.
class IEffectDataContainer {
public:
    virtual ~IEffectDataContainer() = default;
    virtual EffectList& EffectsData() = 0;
};

template <class Container> class IHasContainer {
public:
    virtual ~IHasContainer() = default;
    virtual Container& GetEffectContainer() = 0;
};

using IHasEffectContainer = IHasContainer<IEffectContainer>;
using IHasReadonlyEffectContainer = IHasContainer<IReadonlyEffectContainer>;

} // namespace Qorv
