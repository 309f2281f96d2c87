/*
 * Empties the three pointer events together, so that no listener of an earlier target hears a
 * later press, release or click.
 */
#include "framework/tutorials/TutorialPointerEventListener.h"

#include "engine/reflection/Describe.h"

namespace Qorv {

REGISTER_TYPE(TutorialPointerEventListener);

void TutorialPointerEventListener::RemoveAllListeners() {
    pointerDown_.Clear();
    pointerUp_.Clear();
    pointerClick_.Clear();
}

} // namespace Qorv
