#pragma once
// Proposes pronounceable names: it draws one of its rules, lets that build a word, and draws how the word is
// capitalised. The one for player names is the asset names/player.

#include "framework/utils/words/WordGeneratorRule.h"

namespace Qorv {

enum class WordModifier { Default, AllUpper, AllLower, FirstUpper, FirstLower };

namespace WordModifierExtensions {

std::string ApplyModifier(WordModifier modifier, std::string_view text);
std::string ToFirstUpper(std::string_view text);
std::string ToFirstLower(std::string_view text);

} // namespace WordModifierExtensions

struct WordModifierChance {
    static void Describe(TypeBuilder<WordModifierChance>& type);

    float Weight() const { return Frequency_; }
    bool operator==(const WordModifierChance& other) const { return Modifier_ == other.Modifier_; }

    WordModifier Modifier_ = WordModifier::Default;
    float Frequency_ = 1;
};

class WordGenerator : public DataAsset {
public:
    static void Describe(TypeBuilder<WordGenerator>& type);

    // None without a source or without a rule.
    std::optional<std::string> GenerateRandomWord(const Ref<IRandom>& random) const;
    std::optional<std::string> GenerateRandomWord(std::optional<int> seed = {}) const;
    void ResetState() const;

private:
    void FillModifiersFromThresholds();

    std::vector<WordModifierChance> Modifiers_;
    std::vector<WordGeneratorRule> GeneratorRules_;
    // Running sums, which stand in for modifiers where an asset names none.
    float ChanceThresholdForAllUpper_ = 0.3f;
    float ChanceThresholdForAllLower_ = 0.6f;
    float ChanceThresholdForFirstLower_ = 0.65f;
};

} // namespace Qorv
