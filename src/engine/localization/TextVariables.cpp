/*
 * Keeps the named values of a text and writes them into its gaps. Fill finds each gap, looks up
 * its value and has Filling choose a plural form or format the value. Whenever the list changes,
 * the object stops following the variables that leave and follows those that enter. Both a change
 * of the list and a change announced by a followed variable end in the same event, so a listener
 * need only watch that one.
 */
#include "engine/localization/TextVariables.h"

#include "engine/base/Exceptions.h"
#include "engine/base/Format.h"

namespace Engine {

Ref<IChangingTextVariable> TextValues::AsChanging(const TextValue& value) {
    const auto* variable = std::get_if<Ref<ITextVariable>>(&value);
    return variable ? variable->As<IChangingTextVariable>() : nullptr;
}

std::string TextValues::Written(const TextValue& value, std::string_view format) {
    if (const auto* variable = std::get_if<Ref<ITextVariable>>(&value))
        return *variable ? (*variable)->GetSourceValue(format) : "";
    try {
        return std::visit([&](const auto& plain) { return ToText(plain, format); }, value);
    } catch (const FormatException&) {
        // With "{N:Q7}" and 1200 this gives "1200". It relies on ToText accepting an empty format
        // for every plain type.
        return Written(value, {}); // A translator's slip must not cost the player the number.
    }
}

std::string TextValues::Bare(const TextValue& value) {
    const auto* variable = std::get_if<Ref<ITextVariable>>(&value);
    return variable && *variable ? (*variable)->GetBareValue() : Written(value, {});
}

namespace {

using namespace TextValues;

std::string_view PluralForm(const TextValue& count, std::string_view forms) {
    const size_t bar = forms.find('|');
    // With "day|days" a count of 1 gives "day", and 0 or 1200 gives "days". Forms without a bar
    // serve for any count.
    return bar == forms.npos ? forms : Bare(count) == "1" ? forms.substr(0, bar) : forms.substr(bar + 1);
}

std::string Filling(const TextValue& value, std::string_view format, ValueIsolation isolation) {
    constexpr std::string_view Plural = "plural:";
    // The chosen word belongs to the translation, not to the value, so it isn't isolated.
    if (format.starts_with(Plural)) return std::string(PluralForm(value, format.substr(Plural.size())));
    const std::string text = Written(value, format);
    return isolation == ValueIsolation::Isolated ? "\u2068" + text + "\u2069" : text;
}

} // namespace

TextVariables::TextVariables(const TextVariables& other) : Object() {
    *this = other;
}

TextVariables& TextVariables::operator=(const TextVariables& other) {
    // This must come before the list is replaced, or the old variables would go on calling this
    // object.
    for (const auto& [name, value] : variables_)
        StopFollowing(value);
    variables_ = other.variables_;
    for (const auto& [name, value] : variables_)
        Follow(value);
    changed_.Invoke();
    return *this;
}

// The pointer leads into the vector, so adding or removing a variable can invalidate it.
const TextValue* TextVariables::Find(std::string_view name) const {
    for (const auto& variable : variables_)
        if (variable.first == name) return &variable.second;
    return nullptr;
}

void TextVariables::Set(std::string_view name, TextValue value) {
    auto* slot = const_cast<TextValue*>(Find(name));
    // Setting an equal value tells nobody. The int 1 and the float 1 still differ, since a variant
    // compares the held type first.
    if (slot && *slot == value) return;
    if (!slot) slot = &variables_.emplace_back(name, TextValue()).second;
    // A slot just added holds an empty string, so there is nothing to let go of.
    StopFollowing(*slot);
    *slot = std::move(value);
    Follow(*slot);
    changed_.Invoke();
}

bool TextVariables::Remove(std::string_view name) {
    const TextValue* value = Find(name);
    if (!value) return false;
    // The value lies in the list, so it must be let go before it is erased.
    StopFollowing(*value);
    std::erase_if(variables_, [&](const auto& variable) { return variable.first == name; });
    changed_.Invoke();
    return true;
}

std::string TextVariables::Fill(std::string_view pattern, ValueIsolation isolation) const {
    std::string text;
    // Working back from each closing brace finds the innermost opening one. Finished text moves to
    // the result and is cut from the pattern, so neither a value's own braces nor earlier ones are
    // looked at again.
    for (size_t close = pattern.find('}'); close != pattern.npos; close = pattern.find('}')) {
        const size_t open = pattern.rfind('{', close);
        // Without this test a missing opening brace would make the start npos + 1, which is 0, and
        // "N}" would pass for the gap "N".
        const std::string_view gap = open == pattern.npos ? "" : pattern.substr(open + 1, close - open - 1);
        const size_t colon = gap.find(':');
        if (const TextValue* value = Find(gap.substr(0, colon)); value && !gap.empty()) {
            text += pattern.substr(0, open);
            text += Filling(*value, colon == gap.npos ? "" : gap.substr(colon + 1), isolation);
        } else {
            text += pattern.substr(0, close + 1);
        }
        pattern.remove_prefix(close + 1);
    }
    return text.append(pattern);
}

void TextVariables::Follow(const TextValue& value) {
    if (const auto variable = AsChanging(value))
        variable->ValueChanged().Add(Bind<&TextVariables::OnValueChanged>(this));
}

void TextVariables::StopFollowing(const TextValue& value) {
    // The binding must name the same method and object as in Follow, or Remove wouldn't find it.
    if (const auto variable = AsChanging(value))
        variable->ValueChanged().Remove(Bind<&TextVariables::OnValueChanged>(this));
}

} // namespace Engine
