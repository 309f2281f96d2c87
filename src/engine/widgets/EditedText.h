#pragma once
// One line of text under a caret, with a selection: what the keys of an input field do, without anything to see.

#include "engine/input/Input.h"

#include <algorithm>
#include <string>

namespace Engine {

class EditedText {
public:
    const std::u32string& Characters() const { return characters_; }
    // Leaves the caret where it is, as far as the new text reaches.
    void Characters(std::u32string characters);
    int Length() const { return static_cast<int>(characters_.size()); }

    int Caret() const { return caret_; }
    int SelectionBegin() const { return std::min(caret_, anchor_); }
    int SelectionEnd() const { return std::max(caret_, anchor_); }
    bool HasSelection() const { return caret_ != anchor_; }
    void MoveCaret(int caret) { anchor_ = caret_ = std::clamp(caret, 0, Length()); }
    void SelectUpTo(int caret) { caret_ = std::clamp(caret, 0, Length()); }

    // What is typed or pasted beyond so many characters is dropped; 0 sets no limit.
    void Apply(const Keystroke& keystroke, int characterLimit);

private:
    void ReplaceSelection(std::string_view text, int characterLimit);
    void Erase(int step);
    void Copy() const;

    std::u32string characters_;
    int caret_ = 0;
    int anchor_ = 0; // The selection's other end.
};

} // namespace Engine
