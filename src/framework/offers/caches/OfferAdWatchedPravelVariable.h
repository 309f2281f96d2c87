/*
 * Divides the work between a plain record, which holds and changes the counts, and a variable
 * around it, which offers them as IOfferAdWatchedCache. The variable's changing methods call the
 * record's method of the same name and then save; reading goes to the record and saves nothing.
 */
#pragma once
// The counts of watched videos, kept in the preferences.

#include "framework/offers/caches/AJsonPravelVariable.h"
#include "framework/offers/caches/IOfferAdWatchedCache.h"

namespace Qorv {

// Has at most one entry for each offer.
class OfferAdWatchedData : public Object {
public:
    struct AdWatchedData {
        static void Describe(TypeBuilder<AdWatchedData>& type);

        std::string OfferId;
        int Count = 0;
    };

    static void Describe(TypeBuilder<OfferAdWatchedData>& type);

    int GetWatchedCount(const std::string& offerID) const;
    void SetWatchedCount(const std::string& offerID, int count);
    void ResetWatchedCount(const std::string& offerID);
    // The first video of an offer adds an entry with 0 + 1 = 1, and the next makes it 2.
    void IncrementWatchedCount(const std::string& offerID) { SetWatchedCount(offerID, GetWatchedCount(offerID) + 1); }

private:
    std::vector<AdWatchedData> data_;
};

class OfferAdWatchedPravelVariable : public AJsonPravelVariable<OfferAdWatchedData>,
                                     public virtual IOfferAdWatchedCache {
public:
    int GetWatchedCount(const std::string& offerID) override { return Value()->GetWatchedCount(offerID); }
    void SetWatchedCount(const std::string& offerID, int count) override;
    void ResetWatchedCount(const std::string& offerID) override;
    void IncrementWatchedCount(const std::string& offerID) override;
};

} // namespace Qorv
