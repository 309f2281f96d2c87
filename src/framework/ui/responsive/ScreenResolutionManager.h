#pragma once
// Watches the size and orientation of the device's screen for all responsive views. It also reports its first frame.

#include "framework/core/services/AService.h"
#include "framework/ui/responsive/ScreenShape.h"

namespace Qorv {

class ScreenResolutionManager : public ALoadableServiceManager<ScreenResolutionManager> {
public:
    Vector2Int CurrentScreenSize() const { return current_.size; }
    void CurrentScreenSize(Vector2Int size) { current_.size = size; }
    ScreenOrientation CurrentOrientation() const { return current_.orientation; }
    void CurrentOrientation(ScreenOrientation orientation) { current_.orientation = orientation; }
    Signal<Vector2Int>& OnResolutionChanged() { return onResolutionChanged_; }

    bool CheckResolution() const { return current_ != ScreenShape::Now(); }
    void Refresh();

protected:
    Task<> LoadRoutine(Action<float> progress) override { return {}; }

private:
    void OnFrame() override;

    ScreenShape current_;
    Signal<Vector2Int> onResolutionChanged_;
};

} // namespace Qorv
