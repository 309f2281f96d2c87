#pragma once
// The second advert network, an outside service. Each load gives an advert of its own, which can be shown once.

#include "framework/ads/AdInfo.h"
#include "framework/core/services/IService.h"

namespace Qorv {

enum class SecondAdFormat { Interstitial, RewardedVideo };

struct SecondAdError {
    int Code = 0;
    std::string Message;
    std::string Cause;
};

struct SecondAdValue {
    std::int64_t Value = 0; // In millionths of the currency.
    std::string Precision;
};

struct SecondAdResponse : Object {
    std::string ResponseId;
    std::string MediationAdapterClassName;
    std::string AdSourceId;
    std::string AdSourceName;
    std::string AdSourceInstanceId;
    std::string AdSourceInstanceName;
};

struct SecondAdRequest {
    std::vector<std::pair<std::string, std::string>> Extras;
};

class ISecondAdListener {
public:
    virtual ~ISecondAdListener() = default;
    virtual void OnOpened() = 0;
    virtual void OnClosed() = 0;
    virtual void OnShowFailed(const SecondAdError& error) = 0;
    virtual void OnPaid(const SecondAdValue& value) = 0;
    virtual void OnImpressionRecorded() {}
    virtual void OnClicked() {}
    // Of a rewarded video only.
    virtual void OnRewardEarned() {}
};

class ASecondAd : public Object {
public:
    virtual bool CanShow() const = 0;
    virtual void Show() = 0;
    virtual Ref<SecondAdResponse> Response() const = 0;
    // The listener has to stay until the advert is disposed of.
    virtual void Subscribe(ISecondAdListener& listener) = 0;
    // The advert can't be shown afterwards, and tells nothing more.
    virtual void Dispose() = 0;
};

class ISecondAdNetwork : public virtual IService {
public:
    using LoadCallback = std::function<void(const Ref<ASecondAd>&, const std::optional<SecondAdError>&)>;

    virtual void RaiseEventsOnMainThread(bool raises) = 0;
    virtual void Start(Action<> onStarted) = 0;
    virtual void OpenInspector(std::function<void(const std::optional<SecondAdError>&)> onClosed) = 0;
    virtual void Load(SecondAdFormat format, const std::string& unit, const SecondAdRequest& request,
                      LoadCallback onAnswer) = 0;
};

// Throws if none is registered.
ISecondAdNetwork& SecondAdNetwork();

} // namespace Qorv
