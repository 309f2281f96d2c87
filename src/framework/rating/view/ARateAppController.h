#pragma once
// The base of what stands in a rating window: a button to confirm, and one or more to decline.

#include "framework/view/windows/AWindowBehaviour.h"

namespace Engine {
class Button;
}

namespace Qorv {

class ARateAppController : public AWindowBehaviour {
public:
    static void Describe(TypeBuilder<ARateAppController>& type);

    // Counts the player as asked. It is for subclasses to call when they are shown.
    void Initialize();

protected:
    void OnShow() override;
    void OnHide() override;

    virtual void OnDeclineClicked();
    virtual void OnRateClicked() = 0;

private:
    void StopDeclining();

    Ref<Button> ConfirmButton_;
    std::vector<Ref<Button>> DeclineButtons_;
};

} // namespace Qorv
