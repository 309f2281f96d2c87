/*
 * Delivers blurred backgrounds through promises that are kept once the window camera has finished
 * a frame. A request is queued and hooks two callbacks into camera rendering: the first switches
 * the window camera to the screenshot renderer, the second switches it back, unhooks both and
 * schedules FulfilRequests for the end of the frame. That step takes one picture per request that
 * still has a listener. RuvelWindowBlurController is the client side, which asks for a picture and
 * shows it when it arrives.
 */
#include "framework/view/windows/blur/RuvelBlurScreenShotService.h"

#include "engine/reflection/Describe.h"
#include "engine/rendering/Camera.h"
#include "framework/utils/logging/Debug.h"
#include "framework/view/windows/WindowManager.h"
#include "framework/view/windows/blur/CachedRenderTextures.h"

namespace Qorv {
namespace {

constexpr int Downsample = 2;

// Compares by identity. Without a window manager no camera matches, and the callbacks then do
// nothing.
bool IsWindowCamera(const Camera& camera) {
    const auto manager = AGame::Service<WindowManager>();
    return manager && manager->MainCamera() == &camera;
}

} // namespace

REGISTER_TYPE(RuvelBlurScreenShotService);
REGISTER_TYPE(RuvelWindowBlurController);

void RuvelBlurScreenShotService::Describe(TypeBuilder<RuvelBlurScreenShotService>& type) {
    type.Base<ABaseServiceManager>();
    type.Field("ClassicRendererIndex", &RuvelBlurScreenShotService::ClassicRendererIndex_);
    type.Field("ScreenshotRendererIndex", &RuvelBlurScreenShotService::ScreenshotRendererIndex_);
    type.Field("TurnOffBlurredBackgrounds", &RuvelBlurScreenShotService::TurnOffBlurredBackgrounds_);
    type.Field("BlurMaterial", &RuvelBlurScreenShotService::BlurMaterial_);
}

Ref<WindowBlurPromise> RuvelBlurScreenShotService::WhenBlurRTReady() {
    if (TurnOffBlurredBackgrounds_) return nullptr;
    // Requests pile up only while the window camera does not finish a draw. The count is taken
    // before the new one is added, so the warning first comes with the fifth request, when four
    // are already waiting.
    if (blurPromises_.size() > 3)
        Debug::LogWarningFormat("{0}WindowBlurPromises list has more than 3 entries. Is Blur renderer setup correctly?",
                                WindowManager::LogHeader);
    RegisterRenderCallbacks();
    return blurPromises_.emplace_back(New<WindowBlurPromise>());
}

// Adding uniquely lets several requests in the same frame share one pair of callbacks.
void RuvelBlurScreenShotService::RegisterRenderCallbacks() {
    Camera::OnBeginRendering().AddUnique(Bind<&RuvelBlurScreenShotService::SetCameraScreenshotRender>(this));
    Camera::OnEndRendering().AddUnique(Bind<&RuvelBlurScreenShotService::ResetCameraScreenshotRender>(this));
}

void RuvelBlurScreenShotService::UnregisterRenderCallbacks() {
    Camera::OnBeginRendering().Remove(Bind<&RuvelBlurScreenShotService::SetCameraScreenshotRender>(this));
    Camera::OnEndRendering().Remove(Bind<&RuvelBlurScreenShotService::ResetCameraScreenshotRender>(this));
}

void RuvelBlurScreenShotService::SetCameraScreenshotRender(Camera& camera) {
    if (IsWindowCamera(camera)) camera.RendererIndex(ScreenshotRendererIndex_);
}

void RuvelBlurScreenShotService::ResetCameraScreenshotRender(Camera& camera) {
    if (!IsWindowCamera(camera)) return;
    camera.RendererIndex(ClassicRendererIndex_);
    // One pass of the window camera serves the whole queue. The capture draws that camera again,
    // and with the callbacks still hooked it would switch renderers and schedule another round.
    UnregisterRenderCallbacks();
    // The capture has the cameras draw again, which they can't while one is at it.
    AGame::AddEOFCallback(Bind<&RuvelBlurScreenShotService::FulfilRequests>(this));
}

void RuvelBlurScreenShotService::FulfilRequests() {
    // The manager names the layers to leave out, while the capture wants those to keep, hence the
    // inversion.
    const LayerMask layers = ~AGame::Service<WindowManager>()->BlurredBackgroundIgnoreLayers();
    // The queue is emptied before the loop, so a listener that asks for another picture adds to a
    // fresh list and not to the one being walked. Each request gets a texture of its own, since
    // each receiver releases what it was given.
    for (const Ref<WindowBlurPromise>& request : std::exchange(blurPromises_, {}))
        if (request->ListenerCount() > 0)
            request->Dispatch(CachedRenderTextures::CreateBackground(BlurMaterial_, Downsample, {}, false, layers));
}

void RuvelWindowBlurController::CreateBackground() {
    const auto service = AGame::Service<RuvelBlurScreenShotService>();
    // With no service, or with blurred backgrounds turned off, nothing is requested and the image
    // keeps what it shows.
    const Ref<WindowBlurPromise> request = service ? service->WhenBlurRTReady() : nullptr;
    // No picture is taken for a listener that is gone by then.
    if (request) request->Then(Bind<&RuvelWindowBlurController::OnRTReady>(this));
}

} // namespace Qorv
