#pragma once
// Makes the button on its object close the window that it is in, with an authored result.

#include "framework/view/windows/AWindowBehaviour.h"

namespace Qorv {

// A button that works while its view is shown.
class AWindowButton : public AWindowBehaviour {
public:
    static void Describe(TypeBuilder<AWindowButton>& type);

protected:
    void OnShow() override;
    void OnHide() override;
    virtual void OnClicked() = 0;
};

enum class ReturnType { Nothing, String, Integer, Bool };

class CloseWindowButton : public AWindowButton {
public:
    static void Describe(TypeBuilder<CloseWindowButton>& type);

    Any GetReturnValue() const;

protected:
    void OnClicked() override { CloseWindow(CloseImmediately_, GetReturnValue()); }

private:
    bool CloseImmediately_ = false;
    ReturnType ReturnValue_ = ReturnType::Nothing;
    std::string ReturnString_;
    int ReturnInt_ = 0;
    bool ReturnBool_ = false;
};

} // namespace Qorv
