#pragma once
// What dates and durations share in writing and reading their texts.

#include <cstdint>
#include <functional>
#include <optional>
#include <string>
#include <string_view>

namespace Engine::TimeText {

// Gives the text for a run of one letter, such as "yyyy", or nothing where the letter means nothing.
using FieldWriter = std::function<std::optional<std::string>(char letter, int count)>;

// Fills in a pattern. The runs of f and F, which show the fraction of the second (F without trailing zeros), quoted
// text and characters after a backslash are dealt with here.
std::string Write(std::string_view pattern, std::int64_t ticks, const FieldWriter& field);

std::string Padded(std::int64_t number, int digits);

// Walks through a text from the left. What does not fit makes the whole reading fail, which is asked once at the end.
class Reader {
public:
    explicit Reader(std::string_view text);

    bool Skip(std::string_view expected);
    void Expect(std::string_view expected);
    int Number(int max);

    // ":m[:s[.f]]" after the given hour, in ticks.
    std::int64_t TimeOfDay(int hour);

    bool AtEnd() const { return rest_.empty(); }
    bool Succeeded() const { return !failed_ && AtEnd(); }

private:
    std::string_view Digits();

    std::string_view rest_;
    bool failed_ = false;
};

} // namespace Engine::TimeText
