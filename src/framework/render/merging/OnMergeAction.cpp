/*
 * Checks a merge action and carries it out on the filter whose mesh was merged.
 */
#include "framework/render/merging/OnMergeAction.h"

#include "engine/Engine.h"
#include "engine/reflection/Enum.h"

namespace Qorv {

REGISTER_ENUM(OnMergeAction, None, DisableRenderer, DeactivateParentGO, DestroyParentGO);

void RequireKnown(OnMergeAction onMergeAction) {
    // Relies on the actions being numbered without gaps, with None first and DestroyParentGO last;
    // a new one at either end must be taken in here.
    if (onMergeAction < OnMergeAction::None || onMergeAction > OnMergeAction::DestroyParentGO)
        throw ArgumentOutOfRangeException("onMergeAction");
}

void CarryOut(OnMergeAction onMergeAction, const Ref<MeshFilter>& source) {
    if (!source) return; // It was a bare mesh, or is gone.
    switch (onMergeAction) {
    case OnMergeAction::None: break;
    case OnMergeAction::DisableRenderer:
        // The filter may have been merged without a MeshRenderer beside it.
        if (const Ref<MeshRenderer> renderer = source->GetComponent<MeshRenderer>()) renderer->Enabled(false);
        break;
    case OnMergeAction::DeactivateParentGO: source->GetObject().SetActive(false); break;
    case OnMergeAction::DestroyParentGO: Destroy(source); break;
    }
}

} // namespace Qorv
