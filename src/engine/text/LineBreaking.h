#pragma once
// Where a line may end. Most scripts break after spaces and hyphens, and so does Korean; Japanese and Chinese break
// between any two characters, except where that would strand a bracket, a full stop or a small kana.

namespace Engine::LineBreaking {

constexpr char32_t SoftHyphen = U'\u00AD';

bool IsAllowedBetween(char32_t before, char32_t after);

// A space that may end a line, where it takes no room.
bool IsSpace(char32_t character);

} // namespace Engine::LineBreaking
