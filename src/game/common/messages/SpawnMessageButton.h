#pragma once
// Answers a button's click with a hint message: a title over the button, or with a description in mid-screen.

#include "framework/ui/localization/OrmunLocalizedString.h"

namespace Engine {
class Button;
}

namespace Entities {

class SpawnMessageButton : public Component {
public:
    static void Describe(TypeBuilder<SpawnMessageButton>& type);

protected:
    void OnCreate() override;

private:
    void OnClicked();

    OrmunLocalizedString Title_;
    OrmunLocalizedString Description_;
    bool ShowDescription_ = false;
    Ref<Button> Button_;
};

} // namespace Entities
