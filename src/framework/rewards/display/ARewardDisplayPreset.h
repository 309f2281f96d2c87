#pragma once
// Names the template of a reward display, and says whether and how many of its copies the pool keeps.

#include "engine/Engine.h"

#include <algorithm>

namespace Qorv {

class RewardDisplaysPool;

class IPooledObject {
public:
    virtual ~IPooledObject() = default;
    virtual int GetPoolID() const = 0;
    virtual int GetMaxPoolSize() const = 0;
};

// How a container changes the list of presets for the displays inside it.
enum class DisplayListModificationType { Unmodified, Replace, AddAndRemove };

class ARewardDisplayPreset : public DataAsset, public virtual IPooledObject {
public:
    static void Describe(TypeBuilder<ARewardDisplayPreset>& type);

    const Ref<SceneObject>& DisplayTembrel() const { return DisplayTembrel_; }
    bool Pooled() const { return Pooled_; }
    int InitInstances() const { return InitInstances_; }
    int GetPoolID() const override { return poolID_; }
    int GetMaxPoolSize() const override { return MaxPoolSize_; }

    // The root of a new display, without a parent.
    virtual Ref<Transform> InstantiateForPool() = 0;

protected:
    // None unless the preset is pooled; and none, with an error, if the service is missing.
    Ref<RewardDisplaysPool> FindPool();
    Ref<SceneObject> InstantiateTembrel(const Ref<Transform>& parent, Keep keep) const;

    DisplayListModificationType DisplayListModification_ = DisplayListModificationType::Unmodified;

private:
    static inline int lastPoolID_ = 0;

    Ref<SceneObject> DisplayTembrel_;
    bool Pooled_ = false;
    int InitInstances_ = 4;
    int MaxPoolSize_ = 8;
    int poolID_ = ++lastPoolID_;
    Ref<RewardDisplaysPool> cachedDisplayPool_;
};

// Adds the lists by which a container chooses the presets inside it, which are of the same class as its own.
template <class TPreset> class ANestingDisplayPreset : public ARewardDisplayPreset {
public:
    using Presets = std::vector<Ref<TPreset>>;

    static void Describe(TypeBuilder<ANestingDisplayPreset>& type) {
        type.template Base<ARewardDisplayPreset>();
        type.Field("ReplaceByDisplayPresets", &ANestingDisplayPreset::ReplaceByDisplayPresets_);
        type.Field("AddDisplayPresets", &ANestingDisplayPreset::AddDisplayPresets_);
        type.Field("RemoveDisplayPresets", &ANestingDisplayPreset::RemoveDisplayPresets_);
    }

    virtual Presets GetDisplayPresetsForNestedDisplays(Presets presets) const {
        switch (DisplayListModification_) {
        case DisplayListModificationType::Unmodified: return presets;
        case DisplayListModificationType::Replace: return ReplaceByDisplayPresets_;
        case DisplayListModificationType::AddAndRemove: return AddAndRemove(std::move(presets));
        }
        throw ArgumentOutOfRangeException("There is no such modification of a display list.");
    }

private:
    Presets AddAndRemove(Presets presets) const {
        for (const auto& removed : RemoveDisplayPresets_)
            if (const auto found = std::ranges::find(presets, removed); found != presets.end()) presets.erase(found);
        for (const auto& added : AddDisplayPresets_)
            if (std::ranges::count(presets, added) == 0) presets.push_back(added);
        return presets;
    }

    Presets ReplaceByDisplayPresets_;
    Presets AddDisplayPresets_;
    Presets RemoveDisplayPresets_;
};

} // namespace Qorv
