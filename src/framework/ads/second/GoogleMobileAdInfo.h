/*
 * Wraps the network's response and answers the game's ad info interface from it. A payment or a
 * show error becomes known only later and is attached to the same record, so whoever holds the
 * record sees it too. The getters read the response without a check, so it must not be null.
 */
#pragma once
// The second network's record of an advert, as the rest of the game reads it.

#include "framework/ads/second/ISecondAdNetwork.h"

namespace Qorv {

class GoogleMobileAdInfo : public AAdInfo {
public:
    GoogleMobileAdInfo(SecondAdFormat format, Ref<SecondAdResponse> response)
        : format_(format), response_(std::move(response)) {}

    // Callers compare this to tell whether a record belongs to the advert now held.
    const Ref<SecondAdResponse>& Response() const { return response_; }
    const std::optional<SecondAdError>& Error() const { return error_; }
    void Attach(const SecondAdError& error) { error_ = error; }
    // A later value replaces the earlier one; they are not added up.
    void Attach(const SecondAdValue& value) { value_ = value; }

    std::string AdUnitIdentifier() const override { return response_->ResponseId; }
    std::string CreativeIdentifier() const override { return response_->AdSourceInstanceId; }
    std::string AdFormat() const override;
    std::string Placement() const override { return response_->AdSourceInstanceName; }
    std::string NetworkName() const override { return response_->MediationAdapterClassName; }
    std::string NetworkPlacement() const override { return response_->AdSourceName; }
    // The network's own figure, unscaled.
    double Revenue() const override { return value_ ? double(value_->Value) : 0; }
    // Before a payment is attached this is "N/A" and Revenue() is 0, so a zero with another
    // precision is a reported figure.
    std::string RevenuePrecision() const override { return value_ ? value_->Precision : "N/A"; }

protected:
    void PrintInfoToStringBuilder(std::string_view divider, std::string& text) const override;

private:
    SecondAdFormat format_;
    Ref<SecondAdResponse> response_;
    std::optional<SecondAdValue> value_;
    std::optional<SecondAdError> error_;
};

} // namespace Qorv
