/*
 * Gathers in one pass over an object's components what drawing and hit testing need to know of it.
 */
#include "engine/canvas/CanvasNode.h"

#include "engine/canvas/Canvas.h"
#include "engine/canvas/CanvasGroup.h"
#include "engine/canvas/Graphic.h"
#include "engine/canvas/Masks.h"
#include "engine/canvas/Raycaster.h"

namespace Engine {

// Only the object's own switch is asked, as those who walk the tree deal with its ancestors
// themselves.
CanvasNode::CanvasNode(const SceneObject& object) : isShown(object.ActiveSelf()) {
    if (!isShown) return;
    for (Component* component : object.Components().subspan(1)) {
        if (dynamic_cast<Graphic*>(component)) {
            // Disabled graphics count too; DrawGraphics sorts them out.
            hasGraphics = true;
        } else if (auto* group = dynamic_cast<CanvasGroup*>(component); group && group->Enabled()) {
            alpha *= group->Alpha();
            takesHits &= group->BlocksRaycasts();
        } else if (auto* ownMask = dynamic_cast<Mask*>(component); ownMask && ownMask->Enabled()) {
            mask = ownMask;
        } else if (auto* canvas = dynamic_cast<Canvas*>(component)) {
            // A disabled canvas hides its whole branch, while a disabled group or mask merely has
            // no effect.
            isShown &= canvas->Enabled();
            sortsItself = canvas->OverrideSorting();
        } else if (dynamic_cast<Raycaster*>(component)) {
            takesHits &= component->Enabled();
        }
    }
}

} // namespace Engine
