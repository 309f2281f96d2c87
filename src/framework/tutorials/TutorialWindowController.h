#pragma once
// A window that explains something in a few pages, each a state of one component. A button leads on, and the last page
// has one that closes.

#include "framework/view/windows/WindowController.h"

namespace Engine {
class Button;
}

namespace Qorv {

class AMultiStateBehaviour;

class TutorialWindowController : public WindowController<> {
public:
    static void Describe(TypeBuilder<TutorialWindowController>& type);

protected:
    void OnWindowOpening() override;
    void OnWindowClosing() override;

private:
    void OnNextStepClicked();
    void UpdateStepsMultiState();
    bool HasTutorialId() const;

    Ref<Button> NextStepButton_, CloseWindowButton_;
    Ref<AMultiStateBehaviour> StepsMultiState_;
    std::string ConversionTutorialId_;
    std::vector<std::string> StepStateIds_;

    std::size_t page_ = 0;
};

} // namespace Qorv
