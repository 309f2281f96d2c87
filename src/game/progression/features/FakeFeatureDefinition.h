#pragma once
// A feature that is announced before it can be played.

#include "framework/ui/localization/OrmunLocalizedString.h"

namespace Engine {
class Sprite;
}

namespace Entities {

class FakeFeatureDefinition : public DataAsset {
public:
    static void Describe(TypeBuilder<FakeFeatureDefinition>& type);

    const std::string& AnalyticsID() const { return AnalyticsID_; }
    const OrmunLocalizedString& NameLocalized() const { return NameLocalized_; }
    const Ref<Sprite>& Icon() const { return Icon_; }

private:
    std::string AnalyticsID_;
    OrmunLocalizedString NameLocalized_;
    Ref<Sprite> Icon_;
};

} // namespace Entities
