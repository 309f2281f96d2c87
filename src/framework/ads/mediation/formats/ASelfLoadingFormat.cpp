/*
 * Runs the load cycle of a format with its own ad unit. Start leads to the first request, derived
 * formats report the answer through OnLoadSucceeded or OnLoadFailed, and a failure can schedule
 * another try.
 */
#include "framework/ads/mediation/formats/ASelfLoadingFormat.h"

#include "engine/reflection/Describe.h"
#include "framework/utils/extensions/QuindleExtensions.h"
#include "framework/utils/logging/Debug.h"

namespace Qorv {

void ASelfLoadingFormat::Describe(TypeBuilder<ASelfLoadingFormat>& type) {
    type.Base<AMediationFormat>();
    type.Field("InitDelay", &ASelfLoadingFormat::InitDelay_);
    type.Field("AutoLoad", &ASelfLoadingFormat::AutoLoad_);
    type.Field("TryLoadOnFailedShowRequest", &ASelfLoadingFormat::TryLoadOnFailedShowRequest_);
}

void ASelfLoadingFormat::Initialize() {
    if (InitDelay_ <= 0) return Start();
    QuindleExtensions::InvokeAfterTime(this, Bind<&ASelfLoadingFormat::Start>(this), InitDelay_);
}

void ASelfLoadingFormat::Start() {
    // The order matters: the load needs the unit, and RequestLoad does nothing until
    // StartListening has set the initialized flag.
    TakeUnit(OwnUnit());
    StartListening();
    LoadIfAutomatic();
}

void ASelfLoadingFormat::LoadIfAutomatic() {
    if (AutoLoad_) LoadOwnUnit();
}

void ASelfLoadingFormat::RequestLoad() {
    // Before the start there is no unit and nobody hears the answer, so the load would count as running for ever.
    if (!Initialized()) return;
    // This request takes the place of a waiting retry, which would otherwise ask a second time.
    retry_.Cancel();
    isLoadRunning_ = true;
    Load_Internal();
}

void ASelfLoadingFormat::OnLoadSucceeded() {
    isLoadRunning_ = false;
    DispatchLoadedChange();
    retry_.CountSuccess();
}

void ASelfLoadingFormat::OnLoadFailed(std::string_view warning, const MediationError& error) {
    isLoadRunning_ = false;
    const int delay = retry_.CountFailure();
    Debug::LogWarningFormat(warning, ClassName(), delay, error.Code, error.Message);
    // A retry that is already waiting is left alone, so failures don't pile up several of them.
    if (TryLoadOnFailedShowRequest_ && !retry_.IsPending())
        retry_.Schedule(*this, Bind<&ASelfLoadingFormat::LoadOwnUnit>(this));
}

} // namespace Qorv
