#pragma once
// One toast: its view and its animation, which is a sequence action. The manager uses it again for later toasts.

#include "framework/ui/sequencer/Sequencer.h"
#include "framework/ui/sequencer/TweenActions.h"

namespace Qorv {

class InGameNotificationView;

class AInGameNotificationController : public Component {
public:
    static void Describe(TypeBuilder<AInGameNotificationController>& type);

    Signal<AInGameNotificationController&>& OnComplete() { return onComplete_; }

    virtual InGameNotificationView& View() = 0;
    // Gives the SequenceAction() its tween, has the sequencer play it, and calls CompleteWithSequence().
    virtual void StartAnimation(ISequencer& sequencer, const std::string& soundName) = 0;

protected:
    const Ref<TarnelSequenceAction>& SequenceAction() const { return sequenceAction_; }
    void CompleteWithSequence();
    void OnDestroy() override;

private:
    void OnSequenceCompleted(Ref<ASequenceAction>);

    Ref<TarnelSequenceAction> sequenceAction_ = New<TarnelSequenceAction>();
    Signal<AInGameNotificationController&> onComplete_;
};

} // namespace Qorv
