#pragma once
// The assets from which a WordGenerator draws the tokens of a name: syllables, numbers, or a choice of other sets.
// Without a source of their own they draw from the engine's shared generator.

#include "framework/utils/random/IRandom.h"
#include "framework/utils/runtime/EnhancedOstrel.h"

namespace Qorv {

class AWordGenerationSet : public EnhancedOstrel {
public:
    static void Describe(TypeBuilder<AWordGenerationSet>& type);

    std::string Identifier() const { return Identifier_.empty() ? "UnnamedRule" : Identifier_; }
    virtual std::string GetRandomWordPart(const Ref<IRandom>& random) = 0;
    virtual void ResetState() {}
    // A token to show to authors, which stays the same until it is refreshed.
    const std::string& GetExample(bool forceRefresh, const Ref<IRandom>& random = nullptr);

protected:
    void PlayModeEnded() override;

private:
    std::string Identifier_;
    std::string example_;
};

class SyllableSet : public AWordGenerationSet {
public:
    static void Describe(TypeBuilder<SyllableSet>& type);

    std::string GetRandomWordPart(const Ref<IRandom>& random) override;
    void ResetState() override;
    // Adds the pieces between the blanks.
    void Parse(std::string_view text);

private:
    std::string Deal(const Ref<IRandom>& random);

    bool MinimizeRepetition_ = false; // Shuffles once, and then deals the syllables round and round.
    std::vector<std::string> Syllables_;
    std::vector<std::string> runtimeSyllables_;
    std::size_t currentIndex_ = 0;
};

class RandomNumberSet : public AWordGenerationSet {
public:
    static void Describe(TypeBuilder<RandomNumberSet>& type);

    std::string GetRandomWordPart(const Ref<IRandom>& random) override;

private:
    int MinDigits_ = 1;
    Vector2 FromTo_{0, 10000};
};

struct WordGenerationPreset {
    static void Describe(TypeBuilder<WordGenerationPreset>& type);

    float Weight() const { return RandomGenerationSets_ ? Frequency_ : 0; }

    Ref<AWordGenerationSet> RandomGenerationSets_;
    float Frequency_ = 1;
};

class MultiGenerationSet : public AWordGenerationSet {
public:
    static void Describe(TypeBuilder<MultiGenerationSet>& type);

    std::string GetRandomWordPart(const Ref<IRandom>& random) override;
    void ResetState() override;

private:
    std::vector<WordGenerationPreset> Subsets_;
};

} // namespace Qorv
