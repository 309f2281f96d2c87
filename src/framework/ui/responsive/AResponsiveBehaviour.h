#pragma once
// The bases of components that adapt to the size of the device's screen while they are enabled.
//
// They listen to the ScreenResolutionManager, and so hear of changes only. One that is created later than that service
// and needs the size at once says "AlwaysRefresh": it then looks for itself, from its first frame on.

#include "framework/core/services/IService.h"
#include "framework/ui/responsive/ScreenShape.h"

namespace Qorv {

class AResponsiveBehaviour : public Component, public virtual IUpdateHandler {
public:
    static void Describe(TypeBuilder<AResponsiveBehaviour>& type);

    void OnUpdate() override;

protected:
    void OnEnable() override;
    void OnDisable() override;

    bool CheckResolution() const { return currentScreen_ != ScreenShape::Now(); }
    void Refresh();
    virtual void OnResolutionChanged(Vector2Int currentScreenSize) = 0;

private:
    bool AlwaysRefresh_ = false;
    ScreenShape currentScreen_;
};

// Boils the size down to whether the screen is wide, and tells of the first answer and of each different one.
class AWidescreenResponsiveBehaviour : public AResponsiveBehaviour {
public:
    static void Describe(TypeBuilder<AWidescreenResponsiveBehaviour>& type);

    virtual bool State() const { return state_.value_or(false); }
    virtual void State(bool state) { UpdateState(state); }

protected:
    void OnResolutionChanged(Vector2Int currentScreenSize) override;
    void UpdateState(bool state);
    void SetState(bool state);
    virtual void OnWidescreenStateChange(bool state) = 0;

private:
    float ThresholdAspectRatio_ = 0.75f;
    std::optional<bool> state_;
};

} // namespace Qorv
