#pragma once
// The row and the column of one of the nine alignments.

#include "engine/Engine.h"
#include "engine/layout/LayoutGroup.h"

namespace Qorv {

enum class VerticalAlignment { Top, Middle, Bottom };
enum class HorizontalAlignment { Left, Center, Right };

namespace TextAnchorExtensions {

// A value that is none of the nine counts as the centre.
VerticalAlignment GetVerticalAlignment(Alignment anchor);
HorizontalAlignment GetHorizontalAlignment(Alignment anchor);

} // namespace TextAnchorExtensions
} // namespace Qorv
