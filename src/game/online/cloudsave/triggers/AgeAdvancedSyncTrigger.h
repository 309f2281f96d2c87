#pragma once
// Uploads a few seconds after every change of the player's age.

#include "framework/online/cloudsave/triggers/ASyncTrigger.h"

namespace Entities {

class AgeAdvancedSyncTrigger : public ASyncTrigger {
public:
    static void Describe(TypeBuilder<AgeAdvancedSyncTrigger>& type);

    void Register() override;
    void Unregister() override;

private:
    void OnAgeChangedHandler();
};

} // namespace Entities
