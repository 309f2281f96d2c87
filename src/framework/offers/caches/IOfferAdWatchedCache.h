#pragma once
// Counts, for the offers that cost several videos, how many the player has watched so far.

#include <string>

namespace Qorv {

class IOfferAdWatchedCache {
public:
    virtual ~IOfferAdWatchedCache() = default;

    virtual int GetWatchedCount(const std::string& offerID) = 0;
    virtual void SetWatchedCount(const std::string& offerID, int count) = 0;
    virtual void ResetWatchedCount(const std::string& offerID) = 0;
    virtual void IncrementWatchedCount(const std::string& offerID) = 0;
};

} // namespace Qorv
