#pragma once
// What assets can say of the web-games platform. This build never runs on it, so both conditions read false and the
// table of its languages is empty.

#include "framework/data/definitions/GlobalData.h"
#include "framework/data/logic/ACondition.h"

namespace Entities {

class SpellSyncCondition : public ABoolCondition {
protected:
    bool GetValue() const override { return false; }
};

class SpellSyncPlatformCondition : public ABoolCondition {
public:
    static void Describe(TypeBuilder<SpellSyncPlatformCondition>& type);

protected:
    bool GetValue() const override { return false; }

private:
    std::vector<std::uint8_t> Platforms_;
};

class SpellSyncLanguageToLocale : public AGlobalDataObject<SpellSyncLanguageToLocale> {};

} // namespace Entities
