/*
 * Holds the parts of the window bases that don't depend on the context type: the error for a wrong
 * context, and the check that a window without a context gets none.
 */
#include "framework/view/windows/WindowController.h"

#include "engine/reflection/Describe.h"
#include "framework/utils/logging/Debug.h"

namespace Qorv {

REGISTER_TYPE(AWindowController);

void AWindowController::Describe(TypeBuilder<AWindowController>& type) {
    type.Base<BaseWindowController>();
    type.Implements<IContextualWindowController>();
}

void AWindowController::ThrowWrongContext(const Any& context) const {
    throw ArgumentException(Format("Context of type {0} cannot be used for this window. Required {1}!",
                                   context.HasValue() ? Engine::TypeName(context.HeldType()) : "NULL",
                                   Engine::TypeName(ContextType())));
}

void WindowController<void>::PrepareToOpenWindow(const Any& context) {
    // Unlike a wrong context for a typed window, which throws, a needless one is only logged and
    // the window opens all the same.
    if (context.HasValue())
        Debug::LogErrorFormat(this, "Context was expected empty, given {0}!", Engine::TypeName(context.HeldType()));
    PrepareToOpenWindow();
}

} // namespace Qorv
