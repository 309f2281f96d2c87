#pragma once
// Whether sessions may be recorded, and for how many players. Remote data can change all but the key.

#include "framework/tracking/recording/SmartLookTriggers.h"

namespace Qorv {

class SmartlookSettings : public DataAsset {
public:
    static void Describe(TypeBuilder<SmartlookSettings>& type);

    const std::string& APIKey() const { return APIKey_; }
    bool Enabled() const { return Enabled_; }
    float ChanceToRecordUser() const { return ChanceToRecordUser_; }
    const std::vector<Ref<ASmartLookTrigger>>& Triggers() const { return Triggers_; }

private:
    std::string APIKey_;
    bool Enabled_ = false;
    float ChanceToRecordUser_ = 0.0002f;
    std::vector<Ref<ASmartLookTrigger>> Triggers_;
};

} // namespace Qorv
