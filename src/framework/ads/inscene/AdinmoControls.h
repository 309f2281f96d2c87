/*
 * Reads and writes the fields of the placement on the same object, and keeps no copy of them, so
 * both sides agree at any time. Setting a value only stores it: the surface changes when the
 * placement is next set up. SetupAsClickable does both in one step.
 */
#pragma once
// An aid for developers, beside a placement: it changes how that one is shown, and can make it lead to a test link.

#include "framework/ads/inscene/AInScenePlacement.h"

namespace Qorv {

class AdinmoControls : public Component {
public:
    // Written over the placement's own link by SetupAsClickable, which doesn't keep the old one.
    static constexpr const char* TestLink = "https://posters.test/";

    static void Describe(TypeBuilder<AdinmoControls>& type);

    // The accessors follow the placement without a null check, so they may be called only after
    // OnCreate has found one.
    std::uint8_t RenderBorderType() const { return placement_->Options.BorderType; }
    void RenderBorderType(std::uint8_t type) { placement_->Options.BorderType = type; }
    std::uint8_t RenderBorderCycleMode() const { return placement_->Options.BorderCycleMode; }
    void RenderBorderCycleMode(std::uint8_t mode) { placement_->Options.BorderCycleMode = mode; }
    std::uint8_t PlacementClickResponseType() const { return placement_->Options.ClickResponseType; }
    void PlacementClickResponseType(std::uint8_t type) { placement_->Options.ClickResponseType = type; }
    std::uint8_t PlacementClickMechanic() const { return placement_->Options.ClickMechanic; }
    void PlacementClickMechanic(std::uint8_t mechanic) { placement_->Options.ClickMechanic = mechanic; }
    std::uint8_t ClickHandler() const { return placement_->Options.ClickHandler; }
    void ClickHandler(std::uint8_t handler) { placement_->Options.ClickHandler = handler; }
    bool UsesMagnifier() const { return placement_->Options.UsesMagnifier; }
    void UsesMagnifier(bool isUsed) { placement_->Options.UsesMagnifier = isUsed; }
    bool Clickable() const { return placement_->IsClickable; }
    void Clickable(bool isClickable) { placement_->IsClickable = isClickable; }
    const std::string& LinkURL() const { return placement_->LinkURL; }
    void LinkURL(std::string address) { placement_->LinkURL = std::move(address); }
    // Defined in the .cpp, which includes the full Camera type.
    Ref<Camera> CurrentCamera() const;

    // Discards the border settings made before, along with the other options.
    void SetupAsClickable();

protected:
    void OnCreate() override { placement_ = GetComponent<AInScenePlacement>(); }

private:
    Ref<AInScenePlacement> placement_;
};

} // namespace Qorv
