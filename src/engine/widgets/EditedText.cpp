/*
 * Carries out keystrokes on whole characters, held as UTF-32. Typing, pasting and deleting all end
 * in ReplaceSelection, where a deletion is a replacement by nothing. Moves of the caret are
 * clamped to the text, so steps beyond either end need no check here.
 */
#include "engine/widgets/EditedText.h"

#include "engine/base/Unicode.h"
#include "engine/device/Device.h"

namespace Engine {

void EditedText::Characters(std::u32string characters) {
    const bool wasAtEnd = caret_ == Length();
    characters_ = std::move(characters);
    MoveCaret(wasAtEnd ? Length() : caret_);
}

void EditedText::Apply(const Keystroke& keystroke, int characterLimit) {
    switch (keystroke.key) {
    case EditKey::Text: return ReplaceSelection(keystroke.text, characterLimit);
    case EditKey::Paste: return ReplaceSelection(Device::Clipboard(), characterLimit);
    case EditKey::Backspace: return Erase(-1);
    case EditKey::Delete: return Erase(1);
    // With a selection, the arrows only collapse it to their side.
    case EditKey::Left: return MoveCaret(HasSelection() ? SelectionBegin() : caret_ - 1);
    case EditKey::Right: return MoveCaret(HasSelection() ? SelectionEnd() : caret_ + 1);
    case EditKey::Home: return MoveCaret(0);
    case EditKey::End: return MoveCaret(Length());
    case EditKey::SelectAll: MoveCaret(0); return SelectUpTo(Length());
    case EditKey::Copy: return Copy();
    // Without a selection, a step of 0 selects nothing, so a cut leaves the text alone.
    case EditKey::Cut: Copy(); return Erase(0);
    case EditKey::Enter: return;
    }
}

void EditedText::ReplaceSelection(std::string_view text, int characterLimit) {
    std::u32string added = Unicode::Decode(text);
    std::erase_if(added, [](char32_t character) { return character < U' ' || character == U'\x7F'; });
    const int begin = SelectionBegin(), removed = SelectionEnd() - begin;
    // What the selection gives up counts as room: with a limit of 5, a length of 4 and 2 selected,
    // 3 characters fit.
    if (characterLimit > 0) added = added.substr(0, std::max(0, characterLimit - Length() + removed));
    characters_.replace(begin, removed, added);
    MoveCaret(begin + static_cast<int>(added.size()));
}

void EditedText::Erase(int step) {
    if (!HasSelection()) SelectUpTo(caret_ + step);
    ReplaceSelection({}, 0);
}

void EditedText::Copy() const {
    if (!HasSelection()) return;
    Device::Clipboard(Unicode::Encode(characters_.substr(SelectionBegin(), SelectionEnd() - SelectionBegin())));
}

} // namespace Engine
