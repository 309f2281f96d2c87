#pragma once
// A popup that asks for one consent, reports the answer and destroys itself. It begins with accept and reject.

#include "engine/Engine.h"

namespace Engine {
class Button;
}

namespace Qorv {

class ConsentController : public Component {
public:
    static void Describe(TypeBuilder<ConsentController>& type);

    void SetAcceptOnlyMode();
    // Continuing counts as a rejection.
    void SetContinueOnlyMode();

    Event<bool>& OnConsentResult() { return onConsentResult_; }

protected:
    void OnCreate() override;

private:
    void Accept() { Answer(true); }
    void Reject() { Answer(false); }
    void Answer(bool isAccepted);

    Ref<Button> AcceptButton_;
    Ref<Button> RejectButton_;
    Ref<Button> ContinueButton_;

    Event<bool> onConsentResult_;
};

} // namespace Qorv
