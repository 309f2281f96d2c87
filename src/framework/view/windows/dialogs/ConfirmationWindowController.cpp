/*
 * Puts a ConfirmationWindowSetup into the labels and buttons of the window, and turns a click or
 * the back key into the answer true or false. PrepareToOpenWindow stores the setup and applies it.
 * From then on IsYesOnTheLeft reads the stored setup, both to lay out the buttons and to work out
 * what a side means, so that the words on a button agree with its answer. The buttons are listened
 * to between OnShow and OnHide.
 */
#include "framework/view/windows/dialogs/ConfirmationWindowController.h"

#include "engine/canvas/Image.h"
#include "engine/reflection/Describe.h"
#include "engine/text/Text.h"
#include "engine/text/TextBinder.h"
#include "engine/widgets/Button.h"
#include "framework/utils/extensions/ViewExtensions.h"

namespace Qorv {

using Position = ConfirmationWindowSetup::Position;

REGISTER_TYPE(ConfirmationWindowController);

void ConfirmationWindowController::Describe(TypeBuilder<ConfirmationWindowController>& type) {
    type.Base<BaseWindowController>();
    type.Field("Title", &ConfirmationWindowController::Title_);
    type.Field("IconImage", &ConfirmationWindowController::IconImage_);
    type.Field("Description", &ConfirmationWindowController::Description_);
    type.Field("LeftButton", &ConfirmationWindowController::LeftButton_);
    type.Field("RightButton", &ConfirmationWindowController::RightButton_);
}

void ConfirmationWindowController::Label::Describe(TypeBuilder<Label>& type) {
    type.Field("Localize", &Label::localize);
    type.Field("Text", &Label::text);
}

void ConfirmationWindowController::AnswerButton::Describe(TypeBuilder<AnswerButton>& type) {
    type.Base<Label>();
    type.Field("Button", &AnswerButton::button).Required();
    type.Field("IconImage", &AnswerButton::iconImage);
    type.Field("BkgImage", &AnswerButton::bkgImage);
}

void ConfirmationWindowController::PrepareToOpenWindow(const Any& context) {
    if (const auto setup = context.As<ConfirmationWindowSetup>()) {
        // Stored before ApplySetup, which asks IsYesOnTheLeft for the sides and so depends on this
        // field, not only on its argument.
        currentSetup_ = setup;
        return ApplySetup(*setup);
    }
    // The buttons of a kept window still show the last setup's answers, so that setup stays in force.
    if (!context.Is<std::string>() || !Description_.text) return;
    // Emptied lest the binder put its old term back over the text. It isn't disabled, because
    // Label::Show needs it for the next setup.
    if (Description_.localize) Description_.localize->StringReference(LocalizedString());
    Description_.text->Content(context.Get<std::string>());
}

void ConfirmationWindowController::ApplySetup(const ConfirmationWindowSetup& setup) {
    if (IconImage_) {
        ImageExtensionMethods::SetSprite(*IconImage_, setup.IconSprite());
        IconImage_->GetObject().SetActive(setup.IconSprite() != nullptr); // Lest a layout leave a gap for it.
    }
    Title_.Show(setup.TitleTerm());
    // This has to come before the term is shown, since clearing afterwards could wipe the new
    // question.
    if (Description_.text) Description_.text->Content(""); // A kept window still shows the last question.
    Description_.Show(setup.MainTextTerm());
    const AnswerButton& yes = IsYesOnTheLeft() ? LeftButton_ : RightButton_;
    const AnswerButton& no = IsYesOnTheLeft() ? RightButton_ : LeftButton_;
    yes.Show(setup.YesEnabled(), setup.YesTerm(), setup.YesButtonColor(), setup.YesButtonBkgSprite());
    no.Show(setup.NoEnabled(), setup.NoTerm(), setup.NoButtonColor(), setup.NoButtonBkgSprite());
}

// Without a binder nothing is done, colours included. A colour that the term doesn't use leaves
// the text with the one it has.
void ConfirmationWindowController::Label::Show(const ColoredOrmunLocalizedString& term) const {
    if (!localize) return;
    localize->StringReference(term);
    if (term.UseColor()) text->SetColor(term.Color());
    if (term.UseSecondaryColor()) text->OutlineColor(term.SecondaryColor());
}

// A null sprite leaves the icon as it was. A disabled answer is hidden, but still gets its words
// and colours.
void ConfirmationWindowController::AnswerButton::Show(bool isEnabled, const ColoredOrmunLocalizedString& term,
                                                      Color color, const Ref<Sprite>& sprite) const {
    if (bkgImage) bkgImage->SetColor(color);
    if (iconImage && sprite) iconImage->SetSprite(sprite);
    button->GetObject().SetActive(isEnabled);
    Label::Show(term);
}

void ConfirmationWindowController::OnShow() {
    BaseWindowController::OnShow();
    // Added uniquely, so that a repeated OnShow doesn't make one click close the window twice.
    // OnHide removes the same binding.
    LeftButton_.button->OnClick().AddUnique(Bind<&ConfirmationWindowController::OnLeftClicked>(this));
    RightButton_.button->OnClick().AddUnique(Bind<&ConfirmationWindowController::OnRightClicked>(this));
}

void ConfirmationWindowController::OnHide() {
    BaseWindowController::OnHide();
    LeftButton_.button->OnClick().Remove(Bind<&ConfirmationWindowController::OnLeftClicked>(this));
    RightButton_.button->OnClick().Remove(Bind<&ConfirmationWindowController::OnRightClicked>(this));
}

// Calls the handler instead of pressing the button, so the back key answers even when that button
// is hidden. Without a setup it goes left, which means no because IsYesOnTheLeft is then false.
void ConfirmationWindowController::HandleBackKeyPress() {
    if (currentSetup_ && currentSetup_->BackPressCall() == Position::Right)
        OnRightClicked();
    else
        OnLeftClicked();
}

bool ConfirmationWindowController::IsYesOnTheLeft() const {
    return currentSetup_ && currentSetup_->YesButtonPosition() == Position::Left;
}

} // namespace Qorv
