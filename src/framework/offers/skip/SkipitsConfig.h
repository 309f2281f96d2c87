#pragma once
// The switches of the skip tokens that remote data can set. Content asks them through SkipitsEnabledCondition; the
// service itself takes a token whatever they say.

#include "framework/data/definitions/GlobalData.h"

namespace Qorv {

class SkipitsConfig : public AGlobalDataObject<SkipitsConfig> {
public:
    static void Describe(TypeBuilder<SkipitsConfig>& type);

    bool EnableSkipits() const { return EnableSkipits_; }
    bool EnablePickingBetweenSkipAndVideo() const { return EnablePickingBetweenSkipAndVideo_; }

private:
    bool EnableSkipits_ = false;
    bool EnablePickingBetweenSkipAndVideo_ = false;
};

} // namespace Qorv
