#pragma once
// Conditions for the rules on adverts, most of them on how long and how often the player has been here.

#include "framework/data/logic/ACondition.h"

namespace Entities {

// Counts the sessions on this device.
class NumberOfSessionsCondition : public ALongCondition {
protected:
    bool TryGetValue(std::int64_t& sessions) const override;
};

class SecondsFromSessionStartCondition : public ALongCondition {
protected:
    bool TryGetValue(std::int64_t& seconds) const override;
};

// Is 0 while nobody records when a battle starts.
class SecondsFromMatchStartCondition : public ALongCondition {
protected:
    bool TryGetValue(std::int64_t& seconds) const override;
};

// The moment at which the player would have begun, had they played ever since without a break. It is local time, in
// seconds since 1970.
class TotalPlaytimeStartCondition : public ALongCondition {
protected:
    bool TryGetValue(std::int64_t& epoch) const override;
};

// Holds from the request for a full-screen advert to its end, so that nothing else opens with it.
class AdvertOpenCondition : public ABoolCondition {
protected:
    bool GetValue() const override;
};

} // namespace Entities
