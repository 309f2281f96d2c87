#pragma once
// Makes a button lead to the game's support.

#include "engine/Engine.h"

namespace Engine {
class Button;
}

namespace Entities {

class HelpshiftButton : public Component {
public:
    static void Describe(TypeBuilder<HelpshiftButton>& type);

protected:
    void OnEnable() override;
    void OnDisable() override;

private:
    void ShowConversation();

    Ref<Button> Button_;
};

} // namespace Entities
