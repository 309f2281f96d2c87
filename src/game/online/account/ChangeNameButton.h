#pragma once
// Opens the change-name window, and afterwards brings the name beside it up to date.

#include "framework/viewtree/AViewBehaviour.h"

namespace Engine {
class Button;
}

namespace Qorv {
class WindowDefinition;
class WindowReturnData;
} // namespace Qorv

namespace Entities {

class UserNameView;

class ChangeNameButton : public AViewBehaviour {
public:
    static void Describe(TypeBuilder<ChangeNameButton>& type);

protected:
    void OnCreate() override;

private:
    void OnClicked();
    void OnWindowClosed(const Ref<WindowReturnData>&);

    Ref<Button> Button_;
    Ref<WindowDefinition> Window_;
    Ref<UserNameView> NameView_;
};

} // namespace Entities
