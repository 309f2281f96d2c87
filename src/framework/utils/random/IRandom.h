#pragma once
// A source of random numbers. Whatever draws through one lets its caller choose between the generator that the whole
// program shares and a private one that repeats from a seed; both are in RandomSources.h.

#include <limits>

namespace Qorv {

class IRandom {
public:
    virtual ~IRandom() = default;

    float Next() { return NextFloat(); }
    virtual bool NextBool() { return NextInt(0, 2) == 1; }

    // `max` is never drawn, unless the range is empty.
    int NextInt() { return NextInt(0, std::numeric_limits<int>::max()); }
    virtual int NextInt(int max) { return NextInt(0, max); }
    virtual int NextInt(int min, int max) = 0;

    // From 0 to 1 where no ends are given. Some sources can draw the upper end itself.
    float NextFloat() { return NextFloat(0, 1); }
    float NextFloat(float max) { return NextFloat(0, max); }
    virtual float NextFloat(float min, float max) = 0;
};

} // namespace Qorv
