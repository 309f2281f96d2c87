#pragma once
// The asset behind one place in the shop. It builds its offers when the offer manager initialises it, says which of
// them to show now, and finds them by ID or by store product. Observers listen to its signal and then ask it again.
//
// ABaseOfferDefinitionProvider<> is any provider, and ABaseOfferDefinitionProvider<T> one whose offers are a T.

#include "engine/app/Application.h"
#include "engine/base/FunctionRef.h"
#include "framework/data/definitions/SavedDefinition.h"
#include "framework/offers/model/IBaseOffer.h"

namespace Qorv {

class IRequirement;

// An empty one passes every offer.
template <class TOffer> using OfferFilter = std::type_identity_t<std::function<bool(const Ref<TOffer>&)>>;

template <> class ABaseOfferDefinitionProvider<> : public SavedDefinition, public virtual IOfferStatus {
public:
    static void Describe(TypeBuilder<ABaseOfferDefinitionProvider>& type);

    const std::string& OfferID() const override { return UniqueID(); }
    // With a requirement, it is false until the provider is initialised.
    bool IsAvailable() const override { return !Requirement_ || isRequirementFulfilled_; }
    Signal<>& OnStateChangedSignal() override { return stateChanged_; }

    // Overrides call the base. A provider outlives a reboot and is then initialised again; by the time of Disable, the
    // offer manager is no service any more.
    virtual void Initialize(const Ref<OfferManager>& manager);
    virtual void Disable();
    // Puts the offers back to their start. Only the game calls it.
    virtual void Reset() {}

    // The offer to show now, or none.
    virtual Ref<IBaseOffer> GetCurrentBaseOffer() = 0;

    // Whether any offer that it can produce, current or not, has this ID or is sold as this store product.
    virtual bool ContainsOffer(std::string_view offerID) const = 0;
    virtual bool ContainsProduct(std::string_view productID) const = 0;

    // These three pass over offers that are no TOffer.
    template <class TOffer> bool TryGetOffer(std::string_view offerID, Ref<TOffer>& offer) const {
        return TryFind(offer, [&](const IBaseOffer& candidate) { return candidate.OfferID() == offerID; });
    }
    template <class TOffer> bool TryGetOfferByProductID(std::string_view productID, Ref<TOffer>& offer) const {
        return TryFind(offer, [&](const IBaseOffer& candidate) { return IsSoldAs(candidate, productID); });
    }
    // Appends to the list.
    template <class TOffer>
    void PopulateAllOffers(std::vector<Ref<TOffer>>& results, const OfferFilter<TOffer>& filter = nullptr) const {
        FindOffer([&](const Ref<IBaseOffer>& candidate) {
            if (const auto offer = candidate.As<TOffer>(); offer && (!filter || filter(offer)))
                results.push_back(offer);
            return false;
        });
    }

protected:
    using OfferPredicate = FunctionRef<bool(const Ref<IBaseOffer>&)>;

    // The walk behind every look-up: tries the offers built so far, in the provider's order, and gives the first match.
    virtual Ref<IBaseOffer> FindOffer(OfferPredicate matches) const = 0;

    // For whenever the current offer or the availability may have changed. The hook runs after the signal.
    void DispatchStateChanged();
    virtual void OnStateChanged() {}

    void PlayModeEnded() override;

private:
    template <class TOffer, class Predicate> bool TryFind(Ref<TOffer>& offer, const Predicate& matches) const {
        const Ref<IBaseOffer> found =
            FindOffer([&](const Ref<IBaseOffer>& candidate) { return candidate.Is<TOffer>() && matches(*candidate); });
        return bool(offer = found.As<TOffer>());
    }
    static bool IsSoldAs(const IBaseOffer& offer, std::string_view productID);
    void OnRequirementStateChanged();

    Ref<IRequirement> Requirement_;

    Signal<> stateChanged_;
    bool isRequirementFulfilled_ = false;
};

template <class TDefinition> class ABaseOfferDefinitionProvider<TDefinition> : public ABaseOfferDefinitionProvider<> {
public:
    virtual Ref<TDefinition> GetCurrentOffer() = 0;
    Ref<IBaseOffer> GetCurrentBaseOffer() final { return GetCurrentOffer(); }

    // For tools. "None" without a current offer, and while the game isn't running.
    std::string CurrentOfferID() {
        const Ref<IBaseOffer> offer = Application::IsPlaying() ? GetCurrentBaseOffer() : nullptr;
        return offer ? offer->OfferID() : "None";
    }
};

} // namespace Qorv
