#pragma once
// What happens to a source once its mesh is drawn as a part of a merged one.

#include "engine/rendering/MeshRenderer.h"

namespace Qorv {

using namespace Engine;

enum class OnMergeAction {
    None,
    DisableRenderer,
    DeactivateParentGO, // The filter's own object.
    DestroyParentGO,    // The filter alone; its object stays.
};

// Throws for a number that is none of the actions.
void RequireKnown(OnMergeAction onMergeAction);
void CarryOut(OnMergeAction onMergeAction, const Ref<MeshFilter>& source);

} // namespace Qorv
