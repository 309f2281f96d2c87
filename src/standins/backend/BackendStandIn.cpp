/*
 * Builds the SQLite backend from the two assets and decides when a call's answer arrives or is
 * lost. Debug commands choose the file and post notices, which wait in a locked list until the
 * backend takes them through the function passed in its set-up.
 */
#include "standins/backend/BackendStandIn.h"

#include "engine/app/DebugCommands.h"
#include "engine/reflection/Describe.h"
#include "standins/backend/SqliteBackend.h"

#include <mutex>

namespace StandIns {

REGISTER_TYPE(BackendStandIn);

namespace {

std::optional<std::filesystem::path> chosenFile;
CLEAR_WITH_MODES(chosenFile);

// The main thread posts the notices, and the worker takes them.
std::mutex noticeLock;
std::vector<std::string> postedNotices;

void PostNotice(const std::string& message) {
    const std::scoped_lock locked(noticeLock);
    postedNotices.push_back(message);
}

// Empties the list under the same lock that reads it, so a notice is handed out once.
std::vector<std::string> TakeNotices() {
    const std::scoped_lock locked(noticeLock);
    return std::exchange(postedNotices, {});
}

// Notices that nobody took are dropped at a reset and don't reach the next player.
ENGINE_AT_START_UP(AddResetStep([] { TakeNotices(); }));

// The path is made absolute at once, so a later change of the working directory does not move the
// file.
DEBUG_COMMAND("backend-file:PATH",
              "in frame 1: keep accounts, cloud saves and boards in this file, which games may share",
              [](const std::string& path) { chosenFile = std::filesystem::absolute(path); });
DEBUG_COMMAND("backend-notice:TEXT", "in frame 1: send a notice to the player who signs in", PostNotice);

} // namespace

void BackendStandIn::Describe(TypeBuilder<BackendStandIn>& type) {
    type.Base<ABaseService>();
    type.Implements<IBackendProvider>();
    type.Field("Boards", &BackendStandIn::Boards_).Required();
    type.Field("Codes", &BackendStandIn::Codes_).Required();
}

std::filesystem::path BackendStandIn::File() {
    return chosenFile.value_or(Folder() / "backend.sqlite");
}

std::unique_ptr<IBackend> BackendStandIn::CreateBackend() {
    return std::make_unique<SqliteBackend>(
        SqliteBackend::Setup{File(), Boards_->Boards, Boards_->Rivals, Codes_->Codes, TakeNotices});
}

// An outcome is taken only when the call is due, so asking early uses none up.
IBackendProvider::Delivery BackendStandIn::Deliver(double calledAt) {
    if (!IsDue(Service::Backend, calledAt)) return Delivery::UnderWay;
    return TakeOutcome(Service::Backend) == Outcome::Success ? Delivery::Arrived : Delivery::Lost;
}

} // namespace StandIns
