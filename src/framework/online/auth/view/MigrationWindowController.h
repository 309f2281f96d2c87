#pragma once
// The base of a window that offers to recover the progress of an older account. A subclass does the recovering.

#include "framework/view/windows/BaseWindowController.h"

namespace Engine {
class Button;
}

namespace Qorv {

class MigrationWindowController : public BaseWindowController {
public:
    static void Describe(TypeBuilder<MigrationWindowController>& type);

protected:
    void PrepareToOpenWindow(const Any& context) override;
    void OnWindowClosing() override;

    virtual void OnLoadSavedDataButtonClicked() {}

private:
    void OnCancelClicked() { CloseWindow(); }

    Ref<Button> CancelButton_, LoadSavedDataButton_;
};

} // namespace Qorv
