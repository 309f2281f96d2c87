#pragma once
// The base of the mediation adapter's formats. Each uses its own ad unit, whichever one a caller names.

#include "framework/ads/adapters/AdFormats.h"
#include "framework/ads/mediation/ApplovinMaxGlobalData.h"
#include "framework/ads/mediation/IMediationNetwork.h"

namespace Qorv {

class AMediationFormat : public Component {
public:
    static void Describe(TypeBuilder<AMediationFormat>& type);

    // The adapter calls it once the network is ready.
    virtual void Initialize() = 0;

    const std::string& ADUnitId() const { return adUnitId_; }

protected:
    using Unit = const std::string&;
    using Ad = const Ref<MediatedAd>&;
    using UnitGetter = const std::string& (ApplovinMaxPlatformUnitIDs::*)() const;

    // The first needs the global data; without that, the second takes the component's own older ID.
    bool TryTakeGlobalUnit(UnitGetter unit);
    void TakeUnit(UnitGetter unit);

    const std::string& ClassName() const { return Engine::TypeName(typeid(*this)); }

private:
    std::string AndroidIdObsolete_;
    std::string IosIdObsolete_;

    std::string adUnitId_;
};

} // namespace Qorv
