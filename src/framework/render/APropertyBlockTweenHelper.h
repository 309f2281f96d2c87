#pragma once
// A number that a tween can drive, and that a subclass turns into shader values of some renderers:
//
//     Tweens::To({this, [&] { return glow_.GetValue(); }, [&](float value) { glow_.SetValue(value); }}, 1.0f, 0.3f);

#include "framework/render/AutoMatPropBlock.h"

namespace Qorv {

class APropertyBlockTweenHelper {
public:
    explicit APropertyBlockTweenHelper(std::vector<AutoMatPropBlock> propBlocks) : propBlocks_(std::move(propBlocks)) {}
    virtual ~APropertyBlockTweenHelper() = default;

    float GetValue() const { return value_; }
    void SetValue(float value) {
        value_ = value;
        OnValueChanged(value);
    }

protected:
    std::span<AutoMatPropBlock> PropBlocks() { return propBlocks_; }
    virtual void OnValueChanged(float value) = 0;

private:
    float value_ = 0;
    std::vector<AutoMatPropBlock> propBlocks_;
};

} // namespace Qorv
