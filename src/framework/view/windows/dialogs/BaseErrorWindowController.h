/*
 * Carries the texts of an error to its window and declares the controller that puts them into the
 * labels. The context is a plain holder of three strings, which the controller reads when the
 * window is about to open.
 */
#pragma once
// The window of WindowManager::OpenErrorWindow. What its context leaves empty stays as the template has it.

#include "framework/view/windows/BaseWindowController.h"

namespace Engine {
class Text;
}

namespace Qorv {

class BaseErrorWindowContext : public Object {
public:
    // One string is the message and two are message and details, but with three the title comes
    // first: ("A", "B") has the message A, ("A", "B", "C") has the message B.
    explicit BaseErrorWindowContext(std::string errorMessage, std::string errorDetails = {})
        : BaseErrorWindowContext({}, std::move(errorMessage), std::move(errorDetails)) {}
    BaseErrorWindowContext(std::string windowTitle, std::string errorMessage, std::string errorDetails)
        : WindowTitle(std::move(windowTitle)), ErrorMessage(std::move(errorMessage)),
          ErrorDetails(std::move(errorDetails)) {}

    std::string WindowTitle;
    std::string ErrorMessage;
    std::string ErrorDetails;
};

class BaseErrorWindowController : public BaseWindowController {
public:
    static void Describe(TypeBuilder<BaseErrorWindowController>& type);

protected:
    void PrepareToOpenWindow(const Any& context) override;

private:
    Ref<Text> WindowTitleText_;
    Ref<Text> ErrorMessageText_;
    Ref<Text> ErrorDetailsText_;
};

} // namespace Qorv
