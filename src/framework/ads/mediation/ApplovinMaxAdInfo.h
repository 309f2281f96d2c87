/*
 * Adapts a MediatedAd to the game's interface by forwarding each getter to it. Nothing is cached,
 * so a later change to the shared record shows in the next call.
 */
#pragma once
// The mediation network's record of an advert, as the rest of the game reads it.

#include "framework/ads/AdInfo.h"
#include "framework/ads/mediation/IMediationNetwork.h"

namespace Qorv {

class ApplovinMaxAdInfo : public AAdInfo {
public:
    // The record must not be null: the getters dereference it without a check.
    explicit ApplovinMaxAdInfo(Ref<MediatedAd> originalInfo) : ad_(std::move(originalInfo)) {}

    const Ref<MediatedAd>& OriginalInfo() const { return ad_; }

    std::string AdUnitIdentifier() const override { return ad_->AdUnitIdentifier; }
    std::string CreativeIdentifier() const override { return ad_->CreativeIdentifier; }
    std::string AdFormat() const override { return ad_->AdFormat; }
    std::string Placement() const override { return ad_->Placement; }
    std::string NetworkName() const override { return ad_->NetworkName; }
    std::string NetworkPlacement() const override { return ad_->NetworkPlacement; }
    double Revenue() const override { return ad_->Revenue; }
    std::string RevenuePrecision() const override { return ad_->RevenuePrecision; }
    // Not part of the AAdInfo interface, so callers need this type to read it;
    // PrintInfoToStringBuilder adds it to the text.
    std::string DspName() const { return ad_->DspName; }

protected:
    void PrintInfoToStringBuilder(std::string_view divider, std::string& text) const override;

private:
    Ref<MediatedAd> ad_;
};

} // namespace Qorv
