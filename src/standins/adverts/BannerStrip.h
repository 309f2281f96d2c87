#pragma once
// The picture of the stand-in's banner, on a canvas over everything. Its background reaches the edge of the screen, and
// its advert keeps inside the safe area.

#include "framework/ads/mediation/IMediationNetwork.h"
#include "standins/StandIns.h"

namespace Engine {
class Button;
class Image;
class RectTransform;
} // namespace Engine

namespace StandIns {

class BannerStrip : public Component {
public:
    static void Describe(TypeBuilder<BannerStrip>& type);

    // The height is in density-independent pixels.
    void Arrange(IMediatedBanner::Position position, float height, Color background);
    Event<>& OnClick();

private:
    Ref<Image> Background_;
    Ref<RectTransform> Content_;
    Ref<Button> Button_;
};

} // namespace StandIns
