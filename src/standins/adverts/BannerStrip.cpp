/*
 * Lays a banner along the top or the foot of its parent, with a background that also covers the
 * inset of the screen there and content that stays clear of it.
 */
#include "standins/adverts/BannerStrip.h"

#include "engine/canvas/Canvas.h"
#include "engine/canvas/Image.h"
#include "engine/device/Screen.h"
#include "engine/reflection/Describe.h"
#include "engine/widgets/Button.h"

namespace StandIns {
namespace {

// The edge is 0 for the parent's foot and 1 for its top.
void StretchAlongEdge(RectTransform& rect, float edge, float height) {
    rect.AnchorMin({0, edge});
    rect.AnchorMax({1, edge});
    // With the pivot on the same edge as the anchors, the height grows inwards from that edge.
    rect.Pivot({0.5f, edge});
    rect.AnchoredPosition({0, 0});
    rect.SizeDelta({0, height});
}

} // namespace

REGISTER_TYPE(BannerStrip);

void BannerStrip::Describe(TypeBuilder<BannerStrip>& type) {
    type.Base<Component>();
    type.Requires<Canvas>();
    type.Field("Background", &BannerStrip::Background_).Required();
    type.Field("Content", &BannerStrip::Content_).Required();
    type.Field("Button", &BannerStrip::Button_).Required();
}

void BannerStrip::Arrange(IMediatedBanner::Position position, float height, Color background) {
    const bool isAtTop = position == IMediatedBanner::Position::TopCenter;
    const float edge = isAtTop ? 1 : 0;
    const float scale = GetComponent<Canvas>()->ScaleFactor();
    const float inset = (isAtTop ? Screen::Metrics().insets.top : Screen::Metrics().insets.bottom) / scale;
    // From density-independent pixels to pixels to canvas units: a height of 50 at density 3 and
    // scale 2 gives 75. An inset of 60 pixels gives 30, so the background is 105 high.
    const float contentHeight = height * Screen::Density() / scale;

    StretchAlongEdge(*Background_->GetComponent<RectTransform>(), edge, contentHeight + inset);
    // The content holds on to the opposite edge, which leaves the inset free.
    StretchAlongEdge(*Content_, 1 - edge, contentHeight);
    Background_->SetColor(background);
}

Event<>& BannerStrip::OnClick() {
    return Button_->OnClick();
}

} // namespace StandIns
