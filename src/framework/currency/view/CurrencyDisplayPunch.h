#pragma once
// Gives a transform a knock at every change that the currency controller beside it shows.

#include "engine/tween/Storyboard.h"
#include "framework/data/values/MinMaxPair.h"

namespace Qorv {

class ACurrencyController;

class CurrencyDisplayPunch : public Component {
public:
    static void Describe(TypeBuilder<CurrencyDisplayPunch>& type);

    void PunchTransform();
    Vector3 InitialLocalPosition() const { return initialLocalPosition_; }
    Quaternion InitialLocalRotation() const { return initialLocalRotation_; }

protected:
    void OnCreate() override;
    void OnDisable() override;

private:
    Ref<Transform> AnimatedTransform_;
    float PunchRotationDuration_ = 0.3f;
    Vector3 PunchRotationAngle_{0, 0, 3};
    int PunchRotationVibrato_ = 10;
    float PunchRotationElasticity_ = 1;
    float PunchPositionDuration_ = 0.2f;
    float PunchPositionStrength_ = 0.1f; // In world units.
    int PunchPositionVibrato_ = 10;
    float PunchPositionElasticity_ = 1;
    MinMaxPair PunchPositionAngle_{-45, -10}; // Clockwise from straight up.

    Storyboard punch_;
    Vector3 initialLocalPosition_;
    Quaternion initialLocalRotation_;
};

} // namespace Qorv
