#pragma once
// Names the A/B test that this build belongs to, and the variant that it carries.

#include "engine/Engine.h"

namespace Qorv {

enum class ABTestVariant { NotInTesting, Base, V1, V2, V3, V4, V5, V6, V7, V8, V9, V10 };

// The members' names are logged as they stand.
enum class TargetUsers { undefined, all_users, new_users, current_users, custom };

class AbTestContextConfig : public DataAsset {
public:
    static void Describe(TypeBuilder<AbTestContextConfig>& type);

    const std::string& TestName() const { return TestName_; }
    ABTestVariant VariantId() const { return VariantId_; }
    const std::string& VariantDesc() const { return VariantDesc_; }
    Qorv::TargetUsers TargetUsers() const { return TargetUsers_; }
    const std::string& ActivationEvent() const { return ActivationEvent_; }
    const std::string& OtherSegmentation() const { return OtherSegmentation_; }

    bool IsInTesting() const { return VariantId_ != ABTestVariant::NotInTesting; }
    std::string ToString() const override;

private:
    std::string TestName_;
    ABTestVariant VariantId_ = ABTestVariant::NotInTesting;
    std::string VariantDesc_;
    Qorv::TargetUsers TargetUsers_ = TargetUsers::undefined;
    std::string ActivationEvent_;
    std::string OtherSegmentation_;
};

} // namespace Qorv
