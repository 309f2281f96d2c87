#pragma once
// Labels from identifiers, and texts cut or filled to a length. Lengths count characters, not bytes.

#include "engine/Engine.h"

namespace Qorv::StringExtensions {

bool Contains(std::string_view source, std::string_view toCheck, LetterCase letterCase);
bool IsNullEmptyOrWhitespace(std::string_view text);

// "itemRewardCount" and "item_reward_count" become "Item Reward Count".
std::string Nicify(std::string_view identifier);

// The dots come on top of the length.
std::string Truncate(std::string_view text, int maxLength, bool addDotsToEnd = false);
// The indicator counts towards the length, and must fit into it.
std::string EnsureConstantLength(std::string_view text, int constantLength, char paddingCharacter = ' ',
                                 std::string_view truncationIndicator = {});

// With "?" in their place: a stranger's text must not write lines of its own into the log.
std::string WithoutControlCharacters(std::string text);

} // namespace Qorv::StringExtensions
