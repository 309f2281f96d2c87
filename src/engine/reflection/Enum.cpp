/*
 * Keeps a table from enumeration types to their members' names and numbers, and turns values into
 * text and back. Registration splits the macro's list of names at its commas to fill the table.
 * ToString joins the names of flags with commas, and Parse splits at commas too, so it reads such
 * text back.
 */
#include "engine/reflection/Enum.h"

#include <algorithm>
#include <cctype>
#include <charconv>
#include <unordered_map>

namespace Engine {
namespace {

auto& Registered() {
    // Made at first use and never destroyed, so source files may register in any order, and names
    // still work while statics are torn down.
    static auto& registered = *new std::unordered_map<const std::type_info*, EnumNames>;
    return registered;
}

// The words are views, so the text must outlive them. Empty text gives one empty word.
std::vector<std::string_view> SplitAtCommas(std::string_view text) {
    std::vector<std::string_view> words;
    for (std::size_t start = 0; start <= text.size();) {
        const auto end = std::min(text.find(',', start), text.size());
        auto word = text.substr(start, end - start);
        word.remove_prefix(std::min(word.find_first_not_of(' '), word.size()));
        words.push_back(word.substr(0, word.find_last_not_of(' ') + 1));
        start = end + 1;
    }
    return words;
}

std::optional<std::int64_t> ParseWord(const EnumNames& names, std::string_view word, LetterCase letterCase) {
    const auto fold = [&](unsigned char letter) {
        return letterCase == LetterCase::Ignore ? std::tolower(letter) : letter;
    };
    for (const auto& member : names.members)
        if (std::ranges::equal(member.name, word, {}, fold, fold)) return member.number;
    std::int64_t number = 0;
    const auto [end, error] = std::from_chars(word.data(), word.data() + word.size(), number);
    // The number must fill the whole word: "12x" and an empty word fail.
    if (error != std::errc() || end != word.data() + word.size()) return std::nullopt;
    return number;
}

} // namespace

const EnumNames& EnumNames::Of(const std::type_info& type) {
    static const EnumNames none;
    const auto found = Registered().find(&type);
    return found == Registered().end() ? none : found->second;
}

bool EnumNames::Register(const std::type_info& type, bool isFlags, std::string_view names,
                         const std::vector<std::int64_t>& numbers) {
    EnumNames described{.isFlags = isFlags};
    const auto words = SplitAtCommas(names);
    for (std::size_t index = 0; index < numbers.size(); ++index)
        described.members.push_back({words[index], numbers[index]});
    // A second registration of a type changes nothing and returns false.
    return Registered().emplace(&type, std::move(described)).second;
}

const EnumNames::Member* EnumNames::Find(std::int64_t number) const {
    const auto found = std::ranges::find(members, number, &Member::number);
    return found == members.end() ? nullptr : &*found;
}

std::string EnumNames::ToString(std::int64_t number) const {
    if (const auto* member = Find(number)) return std::string(member->name);
    std::string text;
    auto unnamed = number;
    // From the last member on, so that a name for several flags wins over the single ones before it.
    for (auto member = members.rbegin(); isFlags && member != members.rend(); ++member) {
        // A zero member would fit any number, so it is passed over. With Left = 1 and Right = 2, 3
        // becomes "Left, Right", but 7 leaves 4 unnamed and is shown as "7".
        if (member->number == 0 || (unnamed & member->number) != member->number) continue;
        text = std::string(member->name) + (text.empty() ? "" : ", ") + text;
        unnamed &= ~member->number;
    }
    return unnamed == 0 && !text.empty() ? text : std::to_string(number);
}

// One word that is neither name nor number fails the whole text.
std::optional<std::int64_t> EnumNames::Parse(std::string_view text, LetterCase letterCase) const {
    std::int64_t combined = 0;
    for (const auto word : SplitAtCommas(text)) {
        const auto number = ParseWord(*this, word, letterCase);
        if (!number) return std::nullopt;
        combined |= *number;
    }
    return combined;
}

} // namespace Engine
