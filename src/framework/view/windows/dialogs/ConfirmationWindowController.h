#pragma once
// Asks the question of a ConfirmationWindowSetup, and closes with true for yes and false for no. Given only a text, a
// new window has yes on the right, and the back key says no.

#include "framework/view/windows/BaseWindowController.h"
#include "framework/view/windows/dialogs/ConfirmationWindowSetup.h"

namespace Engine {
class Button;
class Image;
class Text;
class TextBinder;
} // namespace Engine

namespace Qorv {

class ConfirmationWindowController : public BaseWindowController {
public:
    static void Describe(TypeBuilder<ConfirmationWindowController>& type);

    void HandleBackKeyPress() override;

protected:
    void PrepareToOpenWindow(const Any& context) override;
    void OnShow() override;
    void OnHide() override;
    virtual void OnLeftClicked() { CloseWindow(IsYesOnTheLeft()); }
    virtual void OnRightClicked() { CloseWindow(!IsYesOnTheLeft()); }

private:
    struct Label {
        static void Describe(TypeBuilder<Label>& type);
        void Show(const ColoredOrmunLocalizedString& term) const;

        Ref<TextBinder> localize;
        Ref<Text> text;
    };

    struct AnswerButton : Label {
        static void Describe(TypeBuilder<AnswerButton>& type);
        void Show(bool isEnabled, const ColoredOrmunLocalizedString& term, Color color,
                  const Ref<Sprite>& sprite) const;

        Ref<Button> button;
        Ref<Image> iconImage; // Takes the sprite.
        Ref<Image> bkgImage;  // Takes the colour.
    };

    void ApplySetup(const ConfirmationWindowSetup& setup);
    bool IsYesOnTheLeft() const;

    Label Title_, Description_;
    Ref<Image> IconImage_;
    AnswerButton LeftButton_, RightButton_;
    Ref<ConfirmationWindowSetup> currentSetup_;
};

} // namespace Qorv
