/*
 * Holds a currency and a number, and builds an amount object from them whenever one is asked for.
 * The setter takes both parts back from such an amount, if it has the right number type.
 * Comparison and analytics read the same two parts, and int and double share the code through a
 * template instantiated at the end.
 */
#include "framework/rewards/currency/CurrencyRewardInstances.h"

#include "engine/base/Numbers.h"
#include "engine/reflection/Describe.h"
#include "framework/utils/logging/Debug.h"

namespace Qorv {

void ACurrencyRewardInstance::Describe(TypeBuilder<ACurrencyRewardInstance>& type) {
    type.Base<ARewardInstance>();
    type.Implements<ICurrencyRewardInstance, IRewardComparable>();
    type.Field("CurrencyDefinition", &ACurrencyRewardInstance::CurrencyDefinition_).Saved("UID");
}

bool ACurrencyRewardInstance::RewardEquals(const Ref<IRewardComparable>& other) const {
    const auto reward = other.As<ICurrencyRewardInstance>();
    // The currency is compared first, so CompareTo gets only amounts of the same currency. Whether
    // either reward is claimed plays no part.
    return reward && reward->CurrencyDefinition() == CurrencyDefinition_ &&
           CurrencyAmount()->CompareTo(reward->CurrencyAmount()) == 0;
}

template <class T> void CurrencyRewardInstance<T>::Describe(TypeBuilder<CurrencyRewardInstance>& type) {
    type.template Base<ACurrencyRewardInstance>();
    type.Field("Value", &CurrencyRewardInstance::Value_).Saved("V");
}

template <class T> Ref<ICurrencyAmount> CurrencyRewardInstance<T>::CurrencyAmount() const {
    return Qorv::CurrencyAmount<T>::CreateNew(CurrencyDefinition_, Value_);
}

template <class T> void CurrencyRewardInstance<T>::CurrencyAmount(const Ref<ICurrencyAmount>& amount) {
    const auto typed = amount.As<Qorv::CurrencyAmount<T>>();
    // The reward stays unchanged if the amount is null or of the other number type.
    if (!typed)
        return Debug::LogErrorFormat("Cannot assign currency amount of type {0}, required {1}!",
                                     amount ? amount.AsObject()->TypeName() : "null",
                                     Engine::TypeName<Qorv::CurrencyAmount<T>>());
    CurrencyDefinition_ = typed->CurrencyDefinition();
    Value_ = typed->Value();
}

template <class T>
void CurrencyRewardInstance<T>::PopulateAnalyticsRewardData(std::vector<AnalyticsRewardData>& entries) const {
    // Whole numbers only: 2.9 is reported as 2. The currency must be set, since its ID names the
    // entry.
    entries.push_back({CurrencyDefinition_->AnalyticsID().ID(), Numbers::TruncateToInt(Value_)});
}

template class CurrencyRewardInstance<int>;
template class CurrencyRewardInstance<double>;

REGISTER_TYPE(ACurrencyRewardInstance);
REGISTER_TYPE_AS("crcIRew", CurrencyIntRewardInstance);
REGISTER_TYPE_AS("crcDRew", CurrencyDoubleRewardInstance);

} // namespace Qorv
