#pragma once
// One kind of pop-up offer: what it shows, in which view, and when it may come. Its ID also names its cool-down timer.

#include "framework/data/definitions/ADefinitionsTranslator.h"
#include "framework/data/logic/ICondition.h"

namespace Entities {

class AUpsellingRecordController;

// Flags for the first choice after the game has started, and for every later one.
enum class UpsellPlacementType { OnStart = 1, InGame = 2 };

namespace UpsellPlacementTypeExtensions {

constexpr bool HasFlagFast(UpsellPlacementType value, UpsellPlacementType flag) {
    return (static_cast<int>(value) & static_cast<int>(flag)) != 0;
}

} // namespace UpsellPlacementTypeExtensions

// What happens each time just before a pop-up opens by itself.
class AOnDisplayUpsellOfferAction : public Object {
public:
    virtual void Execute() = 0;
};

class AUpsellDefinition : public SavedDefinition {
public:
    static void Describe(TypeBuilder<AUpsellDefinition>& type);

    UpsellPlacementType PlacementType() const { return PlacementType_; }
    const Ref<ICondition>& ConditionToDisplay() const { return ConditionToDisplay_; }
    // The template of its view.
    const Ref<AUpsellingRecordController>& UpsellingRecordController() const { return UpsellingRecordController_; }

    bool CanBeDisplayed() const;
    void OnUpsellRecordDisplayed() const;

    // Fills the view, and appends the IDs of the offers in it to the list.
    virtual void DisplayUpsellRecords(AUpsellingRecordController& view,
                                      std::vector<std::string>& currentOffers) const = 0;
    virtual bool IsAnyOfferAvailable() const = 0;

private:
    UpsellPlacementType PlacementType_{};
    Ref<ICondition> ConditionToDisplay_;
    Ref<AOnDisplayUpsellOfferAction> OnDisplayAction_;
    Ref<AUpsellingRecordController> UpsellingRecordController_;
};

// By this list, in assets/global/upsells.json, remote data names the pop-ups.
class UpsellDefinitionsTranslator : public ADefinitionsTranslator<AUpsellDefinition, UpsellDefinitionsTranslator> {};

} // namespace Entities
