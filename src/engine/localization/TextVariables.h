#pragma once
// The named values that fill the gaps of a translated text:
//
//     "Wave {VALUE1}/{VALUE2}"    "{COINS:N0} coins"    "{DAYS} {DAYS:plural:day|days} left"
//
// A gap without a value stays as it is, for the reader to see or for a later Format to fill.

#include "engine/objects/Event.h"

#include <string>
#include <string_view>
#include <variant>
#include <vector>

namespace Engine {

// A value that is worked out whenever a text needs it.
class ITextVariable {
public:
    virtual ~ITextVariable() = default;
    virtual std::string GetSourceValue(std::string_view format) = 0;
    // Without what a variable adds for show. It chooses between singular and plural.
    virtual std::string GetBareValue() { return GetSourceValue({}); }
};

class IChangingTextVariable : public virtual ITextVariable {
public:
    virtual Event<Ref<ITextVariable>>& ValueChanged() = 0;
};

using TextValue = std::variant<std::string, int, float, double, Ref<ITextVariable>>;

namespace TextValues {

// A format that doesn't fit the value is passed over.
std::string Written(const TextValue& value, std::string_view format);
std::string Bare(const TextValue& value);
Ref<IChangingTextVariable> AsChanging(const TextValue& value);

} // namespace TextValues

// In a text that runs from right to left, each value is kept apart from its surroundings, or "+25%" would turn round.
enum class ValueIsolation { None, Isolated };

class TextVariables : public Object {
public:
    TextVariables() = default;
    // A copy has the values, but not the listeners.
    TextVariables(const TextVariables& other);
    TextVariables& operator=(const TextVariables& other);

    int Count() const { return static_cast<int>(variables_.size()); }
    const TextValue* Find(std::string_view name) const;
    // Replaces an earlier value of that name.
    void Set(std::string_view name, TextValue value);
    bool Remove(std::string_view name);
    Event<>& Changed() { return changed_; }

    std::string Fill(std::string_view pattern, ValueIsolation isolation = ValueIsolation::None) const;

private:
    void OnValueChanged(Ref<ITextVariable>) { changed_.Invoke(); }
    void Follow(const TextValue& value);
    void StopFollowing(const TextValue& value);

    std::vector<std::pair<std::string, TextValue>> variables_;
    Event<> changed_;
};

} // namespace Engine
