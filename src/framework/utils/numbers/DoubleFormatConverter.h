#pragma once
// For serializer settings that want a whole double written without a fraction: 3, not 3.0.

#include "engine/Engine.h"
#include "engine/serialization/JsonConverter.h"

namespace Qorv {

class DoubleFormatConverter : public TypedJsonConverter<double> {
public:
    bool CanRead() override { return false; }
    void ReadJson(JsonInput&, const JsonValue&, double&) override { throw NotImplementedException(); }

    void WriteJson(JsonOutput& output, const double& value) override {
        const bool fitsAnInteger = std::trunc(value) == value && std::abs(value) < 0x1p63;
        if (fitsAnInteger) return output.Integer(static_cast<std::int64_t>(value));
        output.Double(value);
    }
};

} // namespace Qorv
