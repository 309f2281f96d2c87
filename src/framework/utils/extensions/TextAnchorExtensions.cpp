/*
 * Splits an alignment into its row and column by reading the nine values as a grid of three by
 * three, numbered row by row.
 */
#include "framework/utils/extensions/TextAnchorExtensions.h"

#include "engine/reflection/Describe.h"

namespace Qorv {
namespace {

int PlaceOf(Alignment anchor) {
    const bool isKnown = anchor >= Alignment::TopLeft && anchor <= Alignment::BottomRight;
    return static_cast<int>(isKnown ? anchor : Alignment::Center);
}

} // namespace

REGISTER_ENUM(VerticalAlignment, Top, Middle, Bottom);
REGISTER_ENUM(HorizontalAlignment, Left, Center, Right);

VerticalAlignment TextAnchorExtensions::GetVerticalAlignment(Alignment anchor) {
    // Value 5 gives row 1, Middle, and column 2, Right, so both enums must keep their order.
    return static_cast<VerticalAlignment>(PlaceOf(anchor) / 3);
}

HorizontalAlignment TextAnchorExtensions::GetHorizontalAlignment(Alignment anchor) {
    return static_cast<HorizontalAlignment>(PlaceOf(anchor) % 3);
}

} // namespace Qorv
