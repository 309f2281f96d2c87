#pragma once
// The two buttons of the speed-up: one steps through the levels that the player has, and one plays a video for the
// next.

#include "framework/viewtree/AViewBehaviour.h"
#include "game/battle/campaign/speedup/SpeedupType.h"

#include <map>

namespace Engine {
class Button;
class Image;
class Sprite;
class TextBlock;
} // namespace Engine
namespace Qorv {
class AToggleableBehaviour;
class SimpleTimerView;
class VideoButton;
} // namespace Qorv

namespace Entities {

class SpeedupManager;

// Shows a level. One without a sprite leaves the image as it is.
class SpeedupLabel {
public:
    static void Describe(TypeBuilder<SpeedupLabel>& type);

    void Show(SpeedupType speedupType) const;

private:
    Ref<Image> MultiplierImage_;
    Ref<TextBlock> MultiplierText_;
    std::map<SpeedupType, Ref<Sprite>> Sprites_;
    std::vector<std::string> Texts_{"x1", "x1.5", "x2", "x2.5", "x3", "x3.5", "x4"};
};

class SpeedupToggleButton : public AViewBehaviour {
public:
    static void Describe(TypeBuilder<SpeedupToggleButton>& type);

    // For a video button that an asset file binds to it.
    void HandleVideoWatched();

protected:
    void OnCreate() override;
    void OnShow() override { Refresh(); }
    void OnAppPause(bool isPaused) override;

private:
    void ChangeSpeed();
    void OnSpeedupChanged(float) { Refresh(); }
    void OnTempSpeedupChanged(bool) { Refresh(); }
    void Refresh();

    Ref<AToggleableBehaviour> TempSpeedupActiveToggle_;
    Ref<AToggleableBehaviour> HasAnySpeedupToggle_;
    Ref<Button> ChangeSpeedButton_;
    Ref<SimpleTimerView> TimerView_;
    SpeedupLabel Label_;

    Ref<SpeedupManager> manager_;
};

// Put it on an object that its toggle leaves active.
class SpeedupPurchaseButton : public Component {
public:
    static void Describe(TypeBuilder<SpeedupPurchaseButton>& type);

protected:
    void OnCreate() override;
    void OnEnable() override { UpdateAvailability(); }

private:
    void OnVideoWatched();
    void UpdateAvailability();

    Ref<VideoButton> VideoButton_;
    Ref<AToggleableBehaviour> AvailabilityToggle_;
    SpeedupLabel Label_;

    Ref<SpeedupManager> manager_;
};

} // namespace Entities
