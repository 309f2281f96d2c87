#pragma once
// Makes the button on its object lead to a screen.

#include "engine/Engine.h"

namespace Qorv {

class ScreenDefinition;

class ChangeScreenButton : public Component {
public:
    static void Describe(TypeBuilder<ChangeScreenButton>& type);

    void OnClick();

protected:
    void OnEnable() override;
    void OnDisable() override;

private:
    Ref<ScreenDefinition> Definition_;
};

} // namespace Qorv
