/*
 * Makes currency rewards from their definitions and tells reflection which fields to save. A fixed
 * definition turns its amount into a reward, a ranged one draws a number first, and the one with
 * several currencies draws an amount and then a currency. Where the number type isn't known at
 * compile time, the helpers in CurrencyRewardsExtensionMethods choose the matching reward class.
 */
#include "framework/rewards/currency/CurrencyRewardDefinitions.h"

#include "engine/base/Numbers.h"
#include "engine/math/Random.h"
#include "engine/reflection/Describe.h"
#include "framework/rewards/currency/CurrencyRewardsExtensionMethods.h"
#include "framework/utils/random/RandomHelper.h"

namespace Qorv {

void ACurrencyRewardDefinition::Describe(TypeBuilder<ACurrencyRewardDefinition>& type) {
    type.Base<ARandomRewardDefinition>();
    type.Implements<ICurrencyRewardDefinition>();
    type.Field("CurrencyDefinition", &ACurrencyRewardDefinition::CurrencyDefinition_).Saved("UID");
}

template <class T> void CurrencyRewardDefinition<T>::Describe(TypeBuilder<CurrencyRewardDefinition>& type) {
    type.template Base<ACurrencyRewardDefinition>();
    type.Field("Value", &CurrencyRewardDefinition::Value_).Saved("V");
}

template <class T> Ref<CurrencyAmount<T>> CurrencyRewardDefinition<T>::CurrencyAmount() const {
    // The qualified name is needed because the method CurrencyAmount hides the class template of
    // that name here.
    return Qorv::CurrencyAmount<T>::CreateNew(CurrencyDefinition(), Value_);
}

template <class T> Ref<IRewardInstance> CurrencyRewardDefinition<T>::GetRewardInstance() {
    // CompareCurrencyAmount goes through the virtual CurrencyAmount, so overriding that one
    // changes the reward as well.
    return CurrencyRewardsExtensionMethods::ToRewardInstance(CompareCurrencyAmount());
}

template <class T>
void ARandomCurrencyRewardDefinition<T>::Describe(TypeBuilder<ARandomCurrencyRewardDefinition>& type) {
    type.template Base<ACurrencyRewardDefinition>();
    type.Field("Min", &ARandomCurrencyRewardDefinition::Min).Saved();
    type.Field("Max", &ARandomCurrencyRewardDefinition::Max).Saved();
    type.Field("Factor", &ARandomCurrencyRewardDefinition::Factor).Saved("F");
}

template <class T> Ref<ICurrencyAmount> ARandomCurrencyRewardDefinition<T>::CompareCurrencyAmount() const {
    return CurrencyAmount<T>::CreateNew(CurrencyDefinition(), Min);
}

Ref<IRewardInstance> RandomCurrencyIntRewardDefinition::GetRewardInstance() {
    // The upper bound of an int Range is exclusive, hence the + 1: for 1 to 3 it is called with 4.
    // The sum is made in 64 bits, so a Max at the top of int saturates instead of wrapping to a
    // negative bound.
    const int drawn = Random::Range(Min, Numbers::SaturateToInt(Max + 1LL));
    return New<CurrencyIntRewardInstance>(CurrencyDefinition(), drawn * Factor);
}

Ref<IRewardInstance> RandomCurrencyDoubleRewardDefinition::GetRewardInstance() {
    // Value lies between 0 and 1: with Min 2, Max 4, Factor 10 and a draw of 0.5 the reward is 10
    // * (2 + 2 * 0.5) = 30.
    return New<CurrencyDoubleRewardInstance>(CurrencyDefinition(), Factor * (Min + (Max - Min) * Random::Value()));
}

void RandomMultiCurrencyRewardDefinition::WeightedDefinitions::Describe(TypeBuilder<WeightedDefinitions>& type) {
    type.Field("CurrencyDefinition", &WeightedDefinitions::CurrencyDefinition).Saved("C");
    type.Field("Weight", &WeightedDefinitions::Weight).Saved("W");
}

void RandomMultiCurrencyRewardDefinition::Describe(TypeBuilder<RandomMultiCurrencyRewardDefinition>& type) {
    type.Base<ABaseRandomAmountRewardDefinition>();
    type.Implements<ICurrencyRewardDefinition>();
    type.Field("CurrencyDefinitions", &RandomMultiCurrencyRewardDefinition::CurrencyDefinitions).Saved("CrcDef");
}

RandomMultiCurrencyRewardDefinition::RandomMultiCurrencyRewardDefinition(Entries entries, int min, int max,
                                                                         RewardChance chance)
    : ABaseRandomAmountRewardDefinition(min, max, chance), CurrencyDefinitions(std::move(entries)) {}

CurrencyRef RandomMultiCurrencyRewardDefinition::CurrencyDefinition() const {
    return CurrencyDefinitions.empty() ? nullptr : CurrencyDefinitions.front().CurrencyDefinition;
}

Ref<IRewardInstance> RandomMultiCurrencyRewardDefinition::GetRewardInstance() {
    const int amount = GetAmount();
    // A negative amount means no reward at all, while 0 still gives a reward of 0.
    if (amount < 0) return nullptr;
    const auto picked = RandomHelper::RandomWeightedItem(CurrencyDefinitions, &WeightedDefinitions::Weight);
    const auto reward =
        CurrencyRewardsExtensionMethods::CreateCurrencyRewardInstance(picked.CurrencyDefinition, amount);
    // Null comes back for a currency that is neither an int nor a double one.
    if (!reward) throw ArgumentOutOfRangeException("pickedDefinition");
    return reward;
}

// The template members are defined in this file, so the types used elsewhere must be instantiated
// here.
template class CurrencyRewardDefinition<int>;
template class CurrencyRewardDefinition<double>;
template class ARandomCurrencyRewardDefinition<int>;
template class ARandomCurrencyRewardDefinition<double>;

REGISTER_TYPE(ACurrencyRewardDefinition);
REGISTER_TYPE_AS("crcIRewDef", CurrencyIntRewardDefinition);
REGISTER_TYPE_AS("crcDRewDef", CurrencyDoubleRewardDefinition);
REGISTER_TYPE_AS("crcIRndRewDef", RandomCurrencyIntRewardDefinition);
REGISTER_TYPE_AS("crcDRndRewDef", RandomCurrencyDoubleRewardDefinition);
REGISTER_TYPE_AS("RndMultiCrcRewDef", RandomMultiCurrencyRewardDefinition);

} // namespace Qorv
