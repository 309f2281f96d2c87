#pragma once
// The step of a sequence that opens a window and lasts until it has closed, so that queued windows come one by one.

#include "engine/Engine.h"
#include "framework/ui/sequencer/RoutineActions.h"

namespace Qorv {
class WindowDefinition;
}

namespace Entities {

class WindowSequenceAction : public ACoroutineSequenceAction {
public:
    explicit WindowSequenceAction(Ref<WindowDefinition> windowDefinition, Any context = {})
        : windowDefinition_(std::move(windowDefinition)), context_(std::move(context)) {}

protected:
    Routine CoroutineMethod() override;

private:
    Ref<WindowDefinition> windowDefinition_;
    Any context_;
};

} // namespace Entities
