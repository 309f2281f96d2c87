#pragma once
// One way to build a name: units in a row, each of which may add a token from its set.

#include "framework/utils/words/WordGenerationSets.h"

namespace Qorv {

struct WordGenerationUnit {
    static void Describe(TypeBuilder<WordGenerationUnit>& type);

    Ref<AWordGenerationSet> GenerationSet_;
    float ChanceToUse_ = 0.5f;
};

class WordGeneratorRule {
public:
    static void Describe(TypeBuilder<WordGeneratorRule>& type);

    float Weight() const { return Frequency_; }
    bool ShowSpecialSymbols() const { return ChanceSeparateWithSymbols_ > 0; }

    std::string GenerateRandomOutput(const Ref<IRandom>& random) const;
    bool IsSatisfactory(std::string_view token, const std::vector<std::string>& previousTokens) const;
    void ResetState() const;

    // For authors. Units that aren't always used stand in parentheses.
    std::string GetInspectorTitle() const;
    std::string GetExample(bool forceRefresh) const;

private:
    std::string DrawToken(AWordGenerationSet& set, const std::vector<std::string>& previousTokens,
                          const Ref<IRandom>& random) const;
    std::string JoinUnits(std::string_view separator,
                          const std::function<std::string(AWordGenerationSet&)>& textOf) const;

    float Frequency_ = 1;
    std::vector<WordGenerationUnit> Units_;
    float ChanceSeparateWithSymbols_ = 0; // Only before a token that begins with a capital or a digit.
    std::vector<std::string> SpecialSymbols_;
    bool PreventTokensTouchingWithSameLetter_ = false;
    bool PreventSimilarTokens_ = false;
};

} // namespace Qorv
