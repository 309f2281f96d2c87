#pragma once
// Whatever gives a number the text that a player sees, and whatever carries such a formatter for its own values.

#include "engine/Engine.h"

namespace Qorv {

class INumberFormatter {
public:
    virtual ~INumberFormatter() = default;
    virtual std::string FormatValue(int value) const = 0;
    virtual std::string FormatValue(float value) const = 0;
    virtual std::string FormatValue(double value) const = 0;
};

class IHasNumberFormatter {
public:
    virtual ~IHasNumberFormatter() = default;
    virtual Ref<INumberFormatter> NumberFormatter() const = 0;
};

template <class Value> class IHasNumberFormatterOf {
public:
    virtual ~IHasNumberFormatterOf() = default;
    virtual std::string GetFormattedValue(Value value) const = 0;
};

class IHasFloatNumberFormatter {
public:
    virtual ~IHasFloatNumberFormatter() = default;
};

} // namespace Qorv
