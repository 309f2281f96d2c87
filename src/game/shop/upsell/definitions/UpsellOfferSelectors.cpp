/*
 * Narrows a pop-up's list of offers down to those it shows. GetOffersToDisplay first drops the
 * entries that are not available, and then hands the rest, with the wanted number, to the
 * subclass, which decides on choice and order. The result can be shorter than that number, or
 * empty.
 */
#include "game/shop/upsell/definitions/UpsellOfferSelectors.h"

#include "game/shop/offers/providers/ChapterPackOfferDefinitionProvider.h"
#include "game/shop/upsell/definitions/UpsellDraw.h"

namespace Entities {

REGISTER_TYPE(AUpsellOfferSelector);
REGISTER_TYPE(RandomUpsellOfferSelector);
REGISTER_TYPE_AS("LatestChapterPackSelector", LatestChapterPackSelector);

void UpsellOfferEntry::Describe(TypeBuilder<UpsellOfferEntry>& type) {
    // Lets an entry be written as just the offer's name, which leaves the weight at 1.
    type.ShortForm("Offer");
    type.Field("Offer", &UpsellOfferEntry::Offer);
    type.Field("Weight", &UpsellOfferEntry::Weight);
}

bool UpsellOfferEntry::IsAvailable() const {
    return Offer && Offer->IsAvailable();
}

void AUpsellOfferSelector::Describe(TypeBuilder<AUpsellOfferSelector>& type) {
    type.Field("SimultaneousOffers", &AUpsellOfferSelector::SimultaneousOffers_).Saved("SimulDispOffers");
    type.Field("UpsellOfferEntries", &AUpsellOfferSelector::UpsellOfferEntries_).Saved("Offers").Replace();
}

std::vector<OfferProviderRef> AUpsellOfferSelector::GetOffersToDisplay() const {
    Entries available;
    std::ranges::copy_if(UpsellOfferEntries_, std::back_inserter(available), &UpsellOfferEntry::IsAvailable);
    return GetOffersToSelect(std::move(available), SimultaneousOffers_);
}

std::vector<OfferProviderRef> RandomUpsellOfferSelector::GetOffersToSelect(Entries availableOffers,
                                                                           int numberOfOffers) const {
    // ByWeight must not get an empty list.
    if (availableOffers.empty()) return {};
    std::vector<OfferProviderRef> selection;
    // The weights keep the order of the offers, so the index fits both lists. With weights 0, 1, 0
    // and three wanted offers, the draw gives index 1, and the offers at 1 and 2 are taken.
    int index = UpsellDraw::ByWeight(UpsellDraw::WeightsOf(availableOffers, &UpsellOfferEntry::Weight));
    while (index < std::ssize(availableOffers) && std::ssize(selection) < numberOfOffers)
        selection.push_back(availableOffers[index++].Offer);
    return selection;
}

std::vector<OfferProviderRef> LatestChapterPackSelector::GetOffersToSelect(Entries availableOffers,
                                                                           int numberOfOffers) const {
    std::vector<Ref<ChapterPackOfferDefinitionProvider>> packs;
    for (const UpsellOfferEntry& entry : availableOffers)
        if (const auto pack = entry.Offer.As<ChapterPackOfferDefinitionProvider>()) packs.push_back(pack);
    // The highest stage comes first, and packs of the same stage stay in listed order.
    std::ranges::stable_sort(packs, std::greater(), [](const auto& pack) { return pack->StageToUnlock(); });
    // The clamp keeps the end inside the list: 9 wanted of 3 packs gives 3, and a negative number
    // gives none.
    return {packs.begin(), packs.begin() + std::clamp<std::ptrdiff_t>(numberOfOffers, 0, std::ssize(packs))};
}

} // namespace Entities
