#pragma once
// Stands in for the cloud back-end: it gives the client a SqliteBackend with the content of its two assets, and lets
// calls through as the mode of the service "backend" says.

#include "framework/core/services/AService.h"
#include "framework/online/backend/IBackendProvider.h"
#include "standins/StandIns.h"

namespace StandIns {

class BackendBoards;
class BackendCodes;

class BackendStandIn : public AService<IBackendProvider>, public virtual IBackendProvider {
public:
    static void Describe(TypeBuilder<BackendStandIn>& type);

    // In the stand-ins' folder, unless "backend-file:PATH" has named another.
    static std::filesystem::path File();

    std::unique_ptr<IBackend> CreateBackend() override;
    Delivery Deliver(double calledAt) override;

private:
    Ref<BackendBoards> Boards_;
    Ref<BackendCodes> Codes_;
};

} // namespace StandIns
