/*
 * Builds a word by walking the units in order, drawing for each whether it is used, then its
 * token, then whether a symbol goes in front. A token that clashes with earlier ones is drawn
 * again a limited number of times. Tokens are compared trimmed and in lower case, but go into the
 * word as the set gave them. The texts for authors walk the same units without drawing whether
 * each is used.
 */
#include "framework/utils/words/WordGeneratorRule.h"

#include "engine/base/Strings.h"
#include "engine/base/Unicode.h"
#include "engine/reflection/Describe.h"
#include "framework/utils/random/RandomHelper.h"
#include "framework/utils/random/RandomSources.h"

namespace Qorv {
namespace {

// With the first draw that makes six tries at most. The limit ends the loop for sets that have
// nothing suitable to offer.
constexpr int MostRedraws = 5;

bool BeginsWithCapitalOrDigit(std::string_view token) {
    // Decoded first, so that a capital of several bytes such as É counts too.
    const char32_t first = Unicode::Decode(token)[0];
    return Unicode::IsUpper(first) || (first >= '0' && first <= '9');
}

std::string Plain(std::string_view token) {
    return Strings::ToLower(Strings::TrimView(token));
}

// Asked both ways round, since either the earlier or the later token may be the longer one.
bool AreSimilar(std::string_view first, std::string_view second) {
    return Strings::Contains(first, second) || Strings::Contains(second, first);
}

// In one letter or in two.
bool Overlap(std::string_view before, std::string_view after) {
    // Empty text is ruled out first, because every string ends with the empty one. After "korran",
    // "nu" overlaps in "n" and "anx" in "an", which the test of one letter alone would miss.
    return !after.empty() && (before.ends_with(Unicode::FirstCharacters(after, 1)) ||
                              before.ends_with(Unicode::FirstCharacters(after, 2)));
}

} // namespace

void WordGenerationUnit::Describe(TypeBuilder<WordGenerationUnit>& type) {
    type.Field("GenerationSet", &WordGenerationUnit::GenerationSet_);
    type.Field("ChanceToUse", &WordGenerationUnit::ChanceToUse_);
}

void WordGeneratorRule::Describe(TypeBuilder<WordGeneratorRule>& type) {
    type.Field("Frequency", &WordGeneratorRule::Frequency_);
    type.Field("Units", &WordGeneratorRule::Units_);
    type.Field("ChanceSeparateWithSymbols", &WordGeneratorRule::ChanceSeparateWithSymbols_);
    type.Field("SpecialSymbols", &WordGeneratorRule::SpecialSymbols_);
    type.Field("PreventTokensTouchingWithSameLetter", &WordGeneratorRule::PreventTokensTouchingWithSameLetter_);
    type.Field("PreventSimilarTokens", &WordGeneratorRule::PreventSimilarTokens_);
}

// The order of the draws is what a seed stands for.
std::string WordGeneratorRule::GenerateRandomOutput(const Ref<IRandom>& random) const {
    // Only the draws made here need the fallback; the sets get the source as it was passed and
    // find their own.
    const Ref<IRandom> source = OrmunRandom::IfNull(random);
    std::string word;
    std::vector<std::string> tokens;
    for (const auto& [set, chanceToUse] : Units_) {
        // The number is drawn even for units that are certain or have no set, so each unit takes
        // at least one draw. The second test makes a chance of 1 certain whatever number came up.
        const bool isUsed = source->NextFloat() < chanceToUse || chanceToUse >= 1;
        if (!isUsed || !set) continue;
        const std::string token = DrawToken(*set, tokens, random);
        // Drawn before the word and the token are looked at, so it is used up even where no symbol
        // can go. Only a symbol that is really inserted costs a further draw.
        const bool wantsSymbol = source->NextFloat() < ChanceSeparateWithSymbols_;
        if (wantsSymbol && !word.empty() && BeginsWithCapitalOrDigit(token))
            word += RandomHelper::RandomItem(SpecialSymbols_, source);
        word += token;
        // Empty tokens are left out, so the next token is compared with the last one that added
        // text.
        if (!token.empty()) tokens.push_back(token);
    }
    return word;
}

std::string WordGeneratorRule::DrawToken(AWordGenerationSet& set, const std::vector<std::string>& previousTokens,
                                         const Ref<IRandom>& random) const {
    std::string token = set.GetRandomWordPart(random);
    for (int redraw = 0; redraw < MostRedraws && !IsSatisfactory(token, previousTokens); ++redraw)
        token = set.GetRandomWordPart(random);
    // After the last redraw the token is returned even if it still clashes.
    return token;
}

bool WordGeneratorRule::IsSatisfactory(std::string_view token, const std::vector<std::string>& previousTokens) const {
    // The first token has nothing to clash with, so it passes whatever the settings.
    if (previousTokens.empty()) return true;
    const std::string plain = Plain(token);
    const auto isSimilar = [&](const std::string& previous) { return AreSimilar(Plain(previous), plain); };
    if (PreventSimilarTokens_ && std::ranges::any_of(previousTokens, isSimilar)) return false;
    // Similarity is checked against all earlier tokens, touching letters only against the last.
    // That one isn't trimmed: after "Ro " the token "on" doesn't touch, as a blank lies between
    // them.
    return !PreventTokensTouchingWithSameLetter_ || !Overlap(Strings::ToLower(previousTokens.back()), plain);
}

void WordGeneratorRule::ResetState() const {
    for (const WordGenerationUnit& unit : Units_)
        if (unit.GenerationSet_) unit.GenerationSet_->ResetState();
}

std::string WordGeneratorRule::GetInspectorTitle() const {
    return JoinUnits(" + ", &AWordGenerationSet::Identifier);
}

// Shows a token for each unit that has a set, however small its chance, so an example may be
// longer than a generated name.
std::string WordGeneratorRule::GetExample(bool forceRefresh) const {
    return JoinUnits("", [=](AWordGenerationSet& set) { return set.GetExample(forceRefresh); });
}

std::string WordGeneratorRule::JoinUnits(std::string_view separator,
                                         const std::function<std::string(AWordGenerationSet&)>& textOf) const {
    std::vector<std::string> texts;
    for (const auto& [set, chanceToUse] : Units_)
        if (set) texts.push_back(Format(chanceToUse < 1 ? "({0})" : "{0}", textOf(*set)));
    return Strings::Join(separator, texts);
}

} // namespace Qorv
