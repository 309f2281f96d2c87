#pragma once
// The service from which the client gets its back-end. It is asked on the main thread.

#include <memory>

namespace Qorv {

class IBackend;

class IBackendProvider {
public:
    enum class Delivery { UnderWay, Arrived, Lost };

    virtual ~IBackendProvider() = default;

    virtual std::unique_ptr<IBackend> CreateBackend() = 0;

    // What has become of a call that was made at this unscaled time. The client asks at once, and then in each frame
    // while the call is under way. A back-end with a real network in front of it has nothing to add here.
    virtual Delivery Deliver(double calledAt) { return Delivery::Arrived; }
};

} // namespace Qorv
