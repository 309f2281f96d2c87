/*
 * Draws one rule by weight, lets it build a word and then draws by weight how the word's case
 * changes. One source serves all three steps in that order, so a seed reproduces a word only while
 * the order stands and sets that keep state are in the same state. Assets that list no modifiers
 * get a list worked out from three thresholds after loading, which the weighted draw then uses
 * like any other.
 */
#include "framework/utils/words/WordGenerator.h"

#include "engine/base/Strings.h"
#include "engine/base/Unicode.h"
#include "engine/reflection/Describe.h"
#include "framework/utils/random/RandomHelper.h"
#include "framework/utils/random/RandomSources.h"

namespace Qorv {

REGISTER_ENUM(WordModifier, Default, AllUpper, AllLower, FirstUpper, FirstLower);

std::string WordModifierExtensions::ApplyModifier(WordModifier modifier, std::string_view text) {
    switch (modifier) {
    case WordModifier::AllUpper: return Strings::ToUpper(text);
    case WordModifier::AllLower: return Strings::ToLower(text);
    case WordModifier::FirstUpper: return ToFirstUpper(text);
    case WordModifier::FirstLower: return ToFirstLower(text);
    default: return std::string(text);
    }
}

std::string WordModifierExtensions::ToFirstUpper(std::string_view text) {
    // Works on the first character, not the first byte: in "ÉLAN" the É takes two bytes, so the
    // rest is cut off from byte 2 on.
    const auto first = Unicode::FirstCharacters(text, 1);
    return Strings::ToUpper(first).append(text.substr(first.size()));
}

std::string WordModifierExtensions::ToFirstLower(std::string_view text) {
    const auto first = Unicode::FirstCharacters(text, 1);
    return Strings::ToLower(first).append(text.substr(first.size()));
}

void WordModifierChance::Describe(TypeBuilder<WordModifierChance>& type) {
    type.Field("Modifier", &WordModifierChance::Modifier_);
    type.Field("Frequency", &WordModifierChance::Frequency_);
}

REGISTER_TYPE(WordGenerator);
void WordGenerator::Describe(TypeBuilder<WordGenerator>& type) {
    type.Base<DataAsset>();
    type.Field("Modifiers", &WordGenerator::Modifiers_);
    type.Field("GeneratorRules", &WordGenerator::GeneratorRules_);
    type.Field("ChanceThresholdForAllUpper", &WordGenerator::ChanceThresholdForAllUpper_);
    type.Field("ChanceThresholdForAllLower", &WordGenerator::ChanceThresholdForAllLower_);
    type.Field("ChanceThresholdForFirstLower", &WordGenerator::ChanceThresholdForFirstLower_);
    type.AfterLoad<&WordGenerator::FillModifiersFromThresholds>();
}

void WordGenerator::FillModifiersFromThresholds() {
    // One listed modifier is enough for the thresholds to be ignored.
    if (!Modifiers_.empty()) return;
    // The thresholds are running sums, so each weight is a difference. The defaults 0.3, 0.6 and
    // 0.65 give Default 0.35, AllUpper 0.3, AllLower 0.3 and FirstLower 0.05. Default goes in even
    // at weight 0, which keeps the list from being empty.
    Modifiers_.push_back({WordModifier::Default, 1 - ChanceThresholdForFirstLower_});
    const WordModifierChance others[] = {
        {WordModifier::AllUpper, ChanceThresholdForAllUpper_},
        {WordModifier::AllLower, ChanceThresholdForAllLower_ - ChanceThresholdForAllUpper_},
        {WordModifier::FirstLower, ChanceThresholdForFirstLower_ - ChanceThresholdForAllLower_},
    };
    // Thresholds out of order give a negative weight, which is dropped: 0.2 for AllLower after 0.3
    // for AllUpper would be -0.1.
    for (const WordModifierChance& chance : others)
        if (chance.Weight() > 0) Modifiers_.push_back(chance);
}

std::optional<std::string> WordGenerator::GenerateRandomWord(const Ref<IRandom>& random) const {
    if (!random || GeneratorRules_.empty()) return std::nullopt;
    const WordGeneratorRule& rule = GeneratorRules_[RandomHelper::RandomWeightedIndex(GeneratorRules_, random)];
    const std::string word = rule.GenerateRandomOutput(random);
    return WordModifierExtensions::ApplyModifier(RandomHelper::RandomWeightedItem(Modifiers_, random).Modifier_, word);
}

std::optional<std::string> WordGenerator::GenerateRandomWord(std::optional<int> seed) const {
    return GenerateRandomWord(New<StandaloneOrmunRandom>(seed));
}

// Can be const because the rules only refer to their sets; the state that is reset lives in those.
void WordGenerator::ResetState() const {
    for (const WordGeneratorRule& rule : GeneratorRules_)
        rule.ResetState();
}

} // namespace Qorv
