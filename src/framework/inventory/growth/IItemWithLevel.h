#pragma once
// Items that have a level, which starts at 1. What a level costs and where it ends is up to the kind of item.

#include "engine/Engine.h"

namespace Qorv {

class IItemWithLevel {
public:
    virtual ~IItemWithLevel() = default;
    virtual int Level() const = 0;
    // Costs nothing and refunds nothing.
    virtual bool TrySetLevel(int level) = 0;
};

class IItemWithLevelUp : public virtual IItemWithLevel {
public:
    // Whether a level-up is possible now, its price included.
    virtual bool CanLevelUp() = 0;
    virtual bool TryLevelUp() = 0;
};

class IItemWithLevelDown {
public:
    virtual ~IItemWithLevelDown() = default;
    virtual bool CanLevelDown() = 0;
    virtual bool TryLevelDown() = 0;
};

class IItemWithMaxLevel : public virtual IItemWithLevel {
public:
    virtual int MaxLevel() const = 0;
    virtual bool IsMaxLevel() const { return Level() >= MaxLevel(); }
};

class ILevelUpStackRequirements {
public:
    virtual ~ILevelUpStackRequirements() = default;
    // How many copies the item's next level-up consumes; for none, those of the first level-up.
    virtual int GetStackRequirement(const Ref<IItemWithLevel>& item) const = 0;
};

} // namespace Qorv
