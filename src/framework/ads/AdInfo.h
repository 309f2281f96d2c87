#pragma once
// What is known of one advert. Its adapter supplies the network's facts; the ads service records when and for how long
// it was on screen.

#include "engine/Engine.h"
#include "engine/base/DateTime.h"

namespace Qorv {

// How a rewarded advert was chosen. It travels as custom data.
enum class RewardedAdOptimizationType {
    Undefined,
    NoOptimization,
    InterstitialPreference,
    InterstitialFallback,
    InterstitialBetterRevenue,
    VideoFallback,
};

class IAdInfo {
public:
    virtual ~IAdInfo() = default;

    virtual std::string AdUnitIdentifier() const = 0;
    virtual std::string CreativeIdentifier() const = 0;
    virtual std::string AdFormat() const = 0;
    virtual std::string Placement() const = 0;
    virtual std::string NetworkName() const = 0;
    virtual std::string NetworkPlacement() const = 0;
    virtual double Revenue() const = 0;
    virtual std::string RevenuePrecision() const = 0;

    // The largest date until it is shown.
    virtual DateTime AdShowTime() const = 0;
    // In seconds, as last recorded.
    virtual int AdDuration() const = 0;
    virtual void OnAdShow() = 0;
    virtual void UpdateAdDuration() = 0;
    // Seconds since the show, rounded up; -1 if that can't be told.
    virtual int GetCurrentAdDuration() const = 0;

    virtual const std::vector<Any>& CustomData() const = 0;
    virtual void CustomData(std::vector<Any> data) = 0;
    virtual void AddCustomData(Any value) = 0;

    template <class T> bool TryGetCustomData(T& value) const {
        const auto found = std::ranges::find_if(CustomData(), &Any::Is<T>);
        value = found == CustomData().end() ? T{} : found->template Get<T>();
        return found != CustomData().end();
    }
    template <class T> void AddOrReplaceCustomData(const T& value) {
        std::vector<Any> data = CustomData();
        const auto found = std::ranges::find_if(data, &Any::Is<T>);
        (found == data.end() ? data.emplace_back() : *found) = value;
        CustomData(std::move(data));
    }

    virtual std::string PrintInfo(std::string_view divider) const = 0;
};

class AAdInfo : public Object, public virtual IAdInfo {
public:
    DateTime AdShowTime() const override { return showTime_; }
    int AdDuration() const override { return duration_; }
    void OnAdShow() override;
    void UpdateAdDuration() override;
    int GetCurrentAdDuration() const override;

    const std::vector<Any>& CustomData() const override { return customData_; }
    void CustomData(std::vector<Any> data) override { customData_ = std::move(data); }
    void AddCustomData(Any value) override { customData_.push_back(std::move(value)); }

    std::string PrintInfo(std::string_view divider) const override;

protected:
    // An adapter may add lines of its own.
    virtual void PrintInfoToStringBuilder(std::string_view divider, std::string& text) const;

private:
    DateTime showTime_ = DateTime::MaxValue;
    int duration_ = 0;
    std::vector<Any> customData_;
};

} // namespace Qorv
