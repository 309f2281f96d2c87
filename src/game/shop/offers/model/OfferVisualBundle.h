#pragma once
// How an offer looks: its texts with their parameters, its picture and its marks. A provider has one bundle, and each
// of its variants lays an override over it.

#include "framework/purchasing/ProductID.h"
#include "game/shop/offers/model/LocalizationParamPreset.h"

namespace Entities {

struct OfferDecoratorConfig;
using OfferDecorators = std::vector<Ref<OfferDecoratorConfig>>;

struct SimpleOfferVisualBundleOverride {
    static void Describe(TypeBuilder<SimpleOfferVisualBundleOverride>& type);

    bool UseParentDecorators = false;
    OfferDecorators Decorators;
    LocalizationParamPresets LocalizationParameters;
};

class OfferVisualBundle : public Object {
public:
    static void Describe(TypeBuilder<OfferVisualBundle>& type);

    // The bundle itself, or an empty one in place of none.
    static const OfferVisualBundle& OrEmpty(const Ref<OfferVisualBundle>& bundle);

    // A text that isn't set is OrmunLocalizedString::UNDEFINED.
    const OrmunLocalizedString& NameLocalized() const;
    const OrmunLocalizedString& DescriptionLocalized() const;
    const Ref<Sprite>& Icon() const { return Icon_; }
    const ProductID& AdditionalProductID() const { return AdditionalProductID_; }
    const OfferDecorators& Decorators() const { return Decorators_; }
    const LocalizationParamPresets& LocalizationParameters() const { return LocalizationParameters_; }

    // The copy shares the decorator configs.
    Ref<OfferVisualBundle> GetCopy() const { return New<OfferVisualBundle>(*this); }
    // An override adds parameters, but cannot change those that this bundle sets.
    Ref<OfferVisualBundle> GetOverridenBundle(const SimpleOfferVisualBundleOverride& bundleOverride) const;

private:
    std::optional<OrmunLocalizedString> NameLocalized_;
    std::optional<OrmunLocalizedString> DescriptionLocalized_;
    Ref<Sprite> Icon_;
    ProductID AdditionalProductID_;
    OfferDecorators Decorators_;
    LocalizationParamPresets LocalizationParameters_;
};

} // namespace Entities
