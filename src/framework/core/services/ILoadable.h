#pragma once
// What the start-up loader needs of the things that it loads.

#include "engine/Engine.h"

#include <algorithm>
#include <typeinfo>

namespace Qorv {

// Service keys, each once, in the order of their addition.
class TypeSet {
public:
    template <class... T> static TypeSet Of() {
        TypeSet types;
        types.Add<T...>();
        return types;
    }

    template <class... T> void Add() { (Add(typeid(T)), ...); }
    void Add(const std::type_info& type) {
        if (!Contains(type)) types_.push_back(&type);
    }
    bool Contains(const std::type_info& type) const {
        return std::ranges::any_of(types_, [&](const std::type_info* other) { return *other == type; });
    }

    auto begin() const { return types_.begin(); }
    auto end() const { return types_.end(); }

private:
    std::vector<const std::type_info*> types_;
};

class ILoadInterface {
public:
    virtual ~ILoadInterface() = default;
};

class ILoadable : public virtual ILoadInterface {
public:
    // Progress runs from 0 to 1.
    virtual Task<> Load(Action<float> progress) = 0;
};

// The order of loading comes from the load setup; these two say what that order has to provide.
class IDependencyOwner : public virtual ILoadInterface {
public:
    virtual TypeSet GetDependencies() const = 0;
};

class IDependencyRepresentative : public virtual ILoadInterface {
public:
    virtual TypeSet GetRepresentedTypes() const = 0;
};

} // namespace Qorv
