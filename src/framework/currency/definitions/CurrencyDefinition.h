#pragma once
// One currency of the game. Its unique ID is the key of its pocket in every wallet and stands for it in saves; its
// class says whether it is counted in ints or doubles, which can't change once players have saves. It makes its own
// pockets, and leaves all presentation to its skin.

#include "framework/analytics/AnalyticsID.h"
#include "framework/currency/CurrencyTypes.h"
#include "framework/data/definitions/SavedDefinition.h"

namespace Qorv {

class CurrencySkin;
class IDirtyFlag;

class ABaseCurrencyDefinition : public SavedDefinition, public virtual IAnalyticsIdentifiable {
public:
    static void Describe(TypeBuilder<ABaseCurrencyDefinition>& type);

    // An unknown ID gives a placeholder that isn't valid.
    static CurrencyRef FromSaveID(std::string_view saveID);
    template <class T> static Ref<T> FromSaveIDAs(std::string_view saveID) { return FromSaveID(saveID).As<T>(); }

    const Qorv::AnalyticsID& AnalyticsID() const override { return AnalyticsID_; }
    void AnalyticsID(Qorv::AnalyticsID id) override { AnalyticsID_ = std::move(id); }

    // A blank one, if the currency has none.
    const Qorv::CurrencySkin& CurrencySkin() const;
    void CurrencySkin(const Ref<Qorv::CurrencySkin>& skin) { CurrencySkin_ = skin; }
    std::string CurrencyTitle() const;
    std::string CurrencyDescription() const;

    virtual bool CanInitializeFrom(const Ref<ACurrencyPocketSO>& item) const = 0;
    // None for an item of another kind.
    virtual Ref<ACurrencyPocket<>> InitCurrencyPocket(const Ref<ACurrencyPocketSO>& item,
                                                      const Ref<IDirtyFlag>& storage) = 0;
    virtual Ref<ACurrencyPocket<>> CreateNewCurrencyPocket(const Ref<IDirtyFlag>& storage) = 0;
    // In the currency's own number type; for ints, the nearest.
    virtual Ref<ICurrencyAmount> CreateAmount(double value) = 0;
    Ref<ICurrencyAmount> GetEmptyCurrencyAmount() { return CreateAmount(0); }

private:
    void DefaultAnalyticsID();

    Qorv::AnalyticsID AnalyticsID_;
    Ref<Qorv::CurrencySkin> CurrencySkin_;
};

template <class T> class ACurrencyDefinition : public ABaseCurrencyDefinition {
public:
    static void Describe(TypeBuilder<ACurrencyDefinition>& type);

    T InitialAmount() const { return InitialAmount_; }

    bool CanInitializeFrom(const Ref<ACurrencyPocketSO>& item) const override;
    Ref<ACurrencyPocket<>> InitCurrencyPocket(const Ref<ACurrencyPocketSO>& item,
                                              const Ref<IDirtyFlag>& storage) override;
    Ref<ACurrencyPocket<>> CreateNewCurrencyPocket(const Ref<IDirtyFlag>& storage) override;
    Ref<ACurrencyPocket<>> CreateNewCurrencyPocket(const Ref<IDirtyFlag>& storage, T initialAmount);
    Ref<ICurrencyAmount> CreateAmount(double value) override;

protected:
    ACurrencyDefinition() = default;

    T InitialAmount_ = 0;
};

class CurrencyDefinitionInt : public ACurrencyDefinition<int> {};
class CurrencyDefinitionDouble : public ACurrencyDefinition<double> {};

} // namespace Qorv
