#pragma once
// Shows why the back-end can't be reached. Its button only closes it: trying again is up to whoever opened it.

#include "framework/online/core/ZelError.h"
#include "framework/view/windows/BaseWindowController.h"

namespace Engine {
class Button;
class Text;
} // namespace Engine

namespace Qorv {

class ZelErrorWindowContext : public Object {
public:
    explicit ZelErrorWindowContext(Ref<ZelError> error) : Error(std::move(error)) {}

    Ref<ZelError> Error;
};

class ZelErrorWindow : public BaseWindowController {
public:
    static void Describe(TypeBuilder<ZelErrorWindow>& type);

protected:
    void PrepareToOpenWindow(const Any& context) override;

private:
    void OnTryAgain() { CloseWindow(); }

    Ref<Button> TryAgainButton_;
    Ref<Text> ErrorMessageText_;
};

} // namespace Qorv
