/*
 * Holds what a confirmation window asks, how it looks and which answers it offers, as an asset
 * that is only read from outside. The controller reads the looks when the window opens, but
 * YesButtonPosition and BackPressCall again at each answer, so it keeps a reference to the setup.
 * The defaults put yes on the right and let the back key say no.
 */
#pragma once
// A question with two answers: the context of the confirmation window.

#include "framework/ui/localization/OrmunLocalizedString.h"

namespace Engine {
class Sprite;
}

namespace Qorv {

class ConfirmationWindowSetup : public DataAsset {
public:
    enum class Position { Left, Right };

    static void Describe(TypeBuilder<ConfirmationWindowSetup>& type);

    // A term's secondary colour is its outline.
    const ColoredOrmunLocalizedString& TitleTerm() const { return TitleTerm_; }
    const Ref<Sprite>& IconSprite() const { return IconSprite_; }
    const ColoredOrmunLocalizedString& MainTextTerm() const { return MainTextTerm_; }

    // No has no position of its own: it takes the other side.
    Position YesButtonPosition() const { return YesButtonPosition_; }
    bool YesEnabled() const { return YesEnabled_; }
    const ColoredOrmunLocalizedString& YesTerm() const { return YesTerm_; }
    Color YesButtonColor() const { return YesButtonColor_; }
    const Ref<Sprite>& YesButtonBkgSprite() const { return YesButtonBkgSprite_; }

    bool NoEnabled() const { return NoEnabled_; }
    const ColoredOrmunLocalizedString& NoTerm() const { return NoTerm_; }
    Color NoButtonColor() const { return NoButtonColor_; }
    const Ref<Sprite>& NoButtonBkgSprite() const { return NoButtonBkgSprite_; }

    // The button that the back key presses.
    Position BackPressCall() const { return BackPressCall_; }

private:
    // A term starts with whether its text colour is used and which it is, then the same for the
    // outline. The colour matters even beside false, since an asset may turn on UseColor alone and
    // then gets this white.
    ColoredOrmunLocalizedString TitleTerm_{false, Color::White(), false, Color::Black()};
    Ref<Sprite> IconSprite_;
    // The result of FromHex is dereferenced at once, so the literal has to be one that parses.
    ColoredOrmunLocalizedString MainTextTerm_{false, Color::Black(), false, *Color::FromHex("#CACACAFF")};
    Position YesButtonPosition_ = Position::Right;
    bool YesEnabled_ = true;
    ColoredOrmunLocalizedString YesTerm_{true, *Color::FromHex("#325800FF"), true, *Color::FromHex("#D7FF7CDA")};
    Color YesButtonColor_ = *Color::FromHex("#98E800FF");
    Ref<Sprite> YesButtonBkgSprite_;
    bool NoEnabled_ = true;
    ColoredOrmunLocalizedString NoTerm_{true, *Color::FromHex("#4F1500FF"), true, *Color::FromHex("#FFAA7CDA")};
    Color NoButtonColor_ = *Color::FromHex("#FF6400FF");
    Ref<Sprite> NoButtonBkgSprite_;
    // Names a side, not an answer: left means no only while yes is on the right. An asset that
    // moves yes to the left has to set this to Right if the back key is to go on saying no.
    Position BackPressCall_ = Position::Left;
};

} // namespace Qorv
