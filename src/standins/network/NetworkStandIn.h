#pragma once
// Stands in for the internet. The device is reachable, also offline, unless the mode is "fail", and every host that
// ends in ".test" answers: HEAD with 200, GET with a file of assets/stand-ins/web/, POST with a line in the journal.

#include "engine/device/WebRequest.h"
#include "standins/StandIns.h"

namespace StandIns {

class NetworkStandIn : public Component {
public:
    static void Describe(TypeBuilder<NetworkStandIn>& type);

protected:
    void OnCreate() override;
    void OnDestroy() override;

private:
    void FollowMode(Service service);
    Task<WebResponse> Respond(WebRequest request);
};

} // namespace StandIns
