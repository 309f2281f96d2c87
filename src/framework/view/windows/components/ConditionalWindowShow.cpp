/*
 * Evaluates a condition whenever its view is shown and, if it holds, has the window manager open
 * the window on the root.
 */
#include "framework/view/windows/components/ConditionalWindowShow.h"

#include "engine/reflection/Describe.h"
#include "framework/data/logic/ICondition.h"
#include "framework/utils/logging/Debug.h"
#include "framework/view/windows/WindowManager.h"

namespace Qorv {

REGISTER_TYPE(ConditionalWindowShow);

void ConditionalWindowShow::Describe(TypeBuilder<ConditionalWindowShow>& type) {
    type.Base<AViewBehaviour>();
    type.Field("Condition", &ConditionalWindowShow::Condition_);
    type.Field("WindowDefinition", &ConditionalWindowShow::WindowDefinition_);
}

void ConditionalWindowShow::OnShow() {
    AViewBehaviour::OnShow();
    // A missing condition counts as one that does not hold. The definition is checked only
    // afterwards, so its absence is logged only when the window would really have opened.
    if (!Condition_ || !Condition_->Evaluate()) return;
    if (!WindowDefinition_) return Debug::LogError("WindowDefinition is null!", &GetObject());
    AGame::Service<WindowManager>()->OpenWindowOnRoot(WindowDefinition_);
}

} // namespace Qorv
