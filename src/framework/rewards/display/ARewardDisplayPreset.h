#pragma once
// Names the template of a reward display, and says whether and how many of its copies the pool keeps.

#include "engine/Engine.h"

namespace Qorv {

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
    DisplayListModificationType DisplayListModification_ = DisplayListModificationType::Unmodified;

private:
    static inline int lastPoolID_ = 0;

    Ref<SceneObject> DisplayTembrel_;
    bool Pooled_ = false;
    int InitInstances_ = 4;
    int MaxPoolSize_ = 8;
    int poolID_ = ++lastPoolID_;
};

} // namespace Qorv
