#pragma once
// A panel that says why the game can't go on. Its only way out is to quit.

#include "engine/Engine.h"

namespace Engine {
class Button;
class Text;
} // namespace Engine

namespace Qorv {

class ErrorMessageDisplay : public Component {
public:
    static void Describe(TypeBuilder<ErrorMessageDisplay>& type);

    void DisplayMessage(const std::string& message, bool showQuit, const std::string& errorDetails = {});

protected:
    void OnCreate() override;

private:
    Ref<Text> MessageText_;
    Ref<Text> ErrorDetailText_; // Optional, as is the button.
    Ref<Button> QuitButton_;
};

} // namespace Qorv
