#include "framework/utils/words/WordGenerationSets.h"

#include "engine/base/Strings.h"
#include "engine/reflection/Describe.h"
#include "framework/utils/random/RandomHelper.h"
#include "framework/utils/random/RandomSources.h"

namespace Qorv {

REGISTER_TYPE(AWordGenerationSet);
void AWordGenerationSet::Describe(TypeBuilder<AWordGenerationSet>& type) {
    type.Base<EnhancedOstrel>();
    type.Field("Identifier", &AWordGenerationSet::Identifier_);
}

const std::string& AWordGenerationSet::GetExample(bool forceRefresh, const Ref<IRandom>& random) {
    if (forceRefresh || example_.empty()) example_ = GetRandomWordPart(random);
    if (example_.empty()) example_ = "Undefined";
    return example_;
}

void AWordGenerationSet::PlayModeEnded() {
    ResetState();
    EnhancedOstrel::PlayModeEnded();
}

REGISTER_TYPE(SyllableSet);
void SyllableSet::Describe(TypeBuilder<SyllableSet>& type) {
    type.Base<AWordGenerationSet>();
    type.Field("MinimizeRepetition", &SyllableSet::MinimizeRepetition_);
    type.Field("Syllables", &SyllableSet::Syllables_);
}

std::string SyllableSet::GetRandomWordPart(const Ref<IRandom>& random) {
    if (Syllables_.empty()) return {};
    return MinimizeRepetition_ ? Deal(random) : RandomHelper::RandomItem(Syllables_, OrmunRandom::IfNull(random));
}

std::string SyllableSet::Deal(const Ref<IRandom>& random) {
    if (runtimeSyllables_.empty()) {
        runtimeSyllables_ = Syllables_;
        const Random::State sharedState = Random::CurrentState();
        RandomHelper::Shuffle(runtimeSyllables_, random);
        Random::CurrentState(sharedState);
    }
    return runtimeSyllables_[currentIndex_++ % runtimeSyllables_.size()];
}

void SyllableSet::ResetState() {
    runtimeSyllables_.clear();
    currentIndex_ = 0;
}

void SyllableSet::Parse(std::string_view text) {
    std::ranges::move(Strings::Split(text, " "), std::back_inserter(Syllables_));
}

REGISTER_TYPE(RandomNumberSet);
void RandomNumberSet::Describe(TypeBuilder<RandomNumberSet>& type) {
    type.Base<AWordGenerationSet>();
    type.Field("MinDigits", &RandomNumberSet::MinDigits_);
    type.Field("FromTo", &RandomNumberSet::FromTo_);
}

std::string RandomNumberSet::GetRandomWordPart(const Ref<IRandom>& random) {
    return ToText(OrmunRandom::IfNull(random)->NextFloat(FromTo_.x, FromTo_.y),
                  std::string(std::max(MinDigits_, 1), '0'));
}

void WordGenerationPreset::Describe(TypeBuilder<WordGenerationPreset>& type) {
    type.Field("RandomGenerationSets", &WordGenerationPreset::RandomGenerationSets_);
    type.Field("Frequency", &WordGenerationPreset::Frequency_);
}

REGISTER_TYPE(MultiGenerationSet);
void MultiGenerationSet::Describe(TypeBuilder<MultiGenerationSet>& type) {
    type.Base<AWordGenerationSet>();
    type.Field("Subsets", &MultiGenerationSet::Subsets_);
}

std::string MultiGenerationSet::GetRandomWordPart(const Ref<IRandom>& random) {
    if (std::ranges::none_of(Subsets_, [](const auto& preset) { return preset.Weight() > 0; })) return {};
    return RandomHelper::RandomWeightedItem(Subsets_, random).RandomGenerationSets_->GetRandomWordPart(random);
}

void MultiGenerationSet::ResetState() {
    for (const WordGenerationPreset& preset : Subsets_)
        if (preset.RandomGenerationSets_) preset.RandomGenerationSets_->ResetState();
}

} // namespace Qorv
