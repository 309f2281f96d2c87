/*
 * Registers an offer's look with the type system, with short names for saved data, and derives the
 * look of a variant from the bundle of its provider. GetOverridenBundle rewrites the decorators
 * and parameters of a copy, so the texts, the icon and the additional product stay those of the
 * parent. A missing bundle or text is answered with a shared fallback, which spares callers a null
 * check.
 */
#include "game/shop/offers/model/OfferVisualBundle.h"

#include "engine/graphics/Sprite.h"
#include "engine/reflection/Describe.h"
#include "game/shop/offers/decorators/OfferDecoratorConfig.h"

namespace Entities {
namespace {

// Of equal items, the first is kept.
template <class T> std::vector<T> UnionInOrder(const std::vector<T>& first, const std::vector<T>& second) {
    // {a, b} and {b, c} give {a, b, c}. An item that is repeated within one list is dropped too.
    std::vector<T> all;
    for (const std::vector<T>* list : {&first, &second})
        for (const T& item : *list)
            if (std::ranges::find(all, item) == all.end()) all.push_back(item);
    return all;
}

} // namespace

REGISTER_TYPE(OfferVisualBundle);

void SimpleOfferVisualBundleOverride::Describe(TypeBuilder<SimpleOfferVisualBundleOverride>& type) {
    using Self = SimpleOfferVisualBundleOverride;
    type.Field("UseParentDecorators", &Self::UseParentDecorators).Saved("UseParentDecors");
    type.Field("Decorators", &Self::Decorators).Saved("Decors").Replace();
    type.Field("LocalizationParameters", &Self::LocalizationParameters).Saved("Params").Replace();
}

void OfferVisualBundle::Describe(TypeBuilder<OfferVisualBundle>& type) {
    using Self = OfferVisualBundle;
    type.Field("NameLocalized", &Self::NameLocalized_).Saved("Name");
    type.Field("DescriptionLocalized", &Self::DescriptionLocalized_).Saved("Desc");
    type.Field("Icon", &Self::Icon_);
    type.Field("AdditionalProductID", &Self::AdditionalProductID_).Was("SaleProductID").Saved("SaleProd");
    // Remote data replaces the lists. Added to the authored one, a changed parameter would have its key twice.
    type.Field("Decorators", &Self::Decorators_).Saved("Decors").Replace();
    type.Field("LocalizationParameters", &Self::LocalizationParameters_).Saved("Params").Replace();
}

const OfferVisualBundle& OfferVisualBundle::OrEmpty(const Ref<OfferVisualBundle>& bundle) {
    // Static, because a reference to it is handed out and has to outlive the call.
    static const OfferVisualBundle empty;
    return bundle ? *bundle : empty;
}

const OrmunLocalizedString& OfferVisualBundle::NameLocalized() const {
    return NameLocalized_ ? *NameLocalized_ : OrmunLocalizedString::UNDEFINED();
}

const OrmunLocalizedString& OfferVisualBundle::DescriptionLocalized() const {
    return DescriptionLocalized_ ? *DescriptionLocalized_ : OrmunLocalizedString::UNDEFINED();
}

Ref<OfferVisualBundle>
OfferVisualBundle::GetOverridenBundle(const SimpleOfferVisualBundleOverride& bundleOverride) const {
    // The other variants lay their overrides over this same bundle, so the changes go into a copy.
    const Ref<OfferVisualBundle> bundle = GetCopy();
    // Without the flag, an empty override list leaves the variant with no decorators at all.
    bundle->Decorators_ = bundleOverride.UseParentDecorators ? UnionInOrder(Decorators_, bundleOverride.Decorators)
                                                             : bundleOverride.Decorators;
    // The parent's list goes first, because the union keeps the first of two equal items.
    bundle->LocalizationParameters_ = UnionInOrder(LocalizationParameters_, bundleOverride.LocalizationParameters);
    return bundle;
}

} // namespace Entities
