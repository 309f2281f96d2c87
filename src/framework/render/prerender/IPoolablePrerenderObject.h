#pragma once
// A part of a prerendered object that belongs to a pool, and goes back there as soon as the picture is taken.

namespace Qorv {

class IPoolablePrerenderObject {
public:
    virtual ~IPoolablePrerenderObject() = default;

    virtual bool IsPooled() const = 0;
    virtual void IsPooled(bool isPooled) = 0;
    virtual void Despawn() = 0;
};

} // namespace Qorv
