/*
 * Answers at once if the game has loaded, and otherwise turns its loaded promise into a task and
 * waits for that.
 */
#include "framework/links/deep/AppLoadedPreparer.h"

#include "engine/reflection/Describe.h"
#include "framework/core/game/AGame.h"

namespace Qorv {
namespace {

Task<> WhenLoaded() {
    const TaskSource<> loaded;
    // The callback holds its own copy of the source, since it may run long after this function has
    // returned.
    AGame::WhenLoadedPromise()->Then([loaded] { loaded.TrySetResult(); });
    return loaded.GetTask();
}

} // namespace

REGISTER_TYPE(AppLoadedPreparer);

void AppLoadedPreparer::Describe(TypeBuilder<AppLoadedPreparer>& type) {
    type.Base<AAppStatePreparer>();
    type.Field("RequireLoading", &AppLoadedPreparer::RequireLoading_);
}

Task<bool> AppLoadedPreparer::TryPrepareState() {
    // With RequireLoading set, a link that comes after loading is called off here.
    if (AGame::IsLoaded()) co_return !RequireLoading_;
    co_await WhenLoaded();
    co_return true;
}

} // namespace Qorv
