/*
 * Takes a blurred picture of the scene and puts it in the raw image, owning one texture at a time.
 * Show is the single place where that texture changes hands: CreateBackground passes it a new
 * picture, and a release passes it null. OnFrame instead redraws into the texture already shown.
 * Windows that should not be in the picture are made transparent for the length of the capture and
 * then get their alpha back. While enabled, the component also listens to the capture signals,
 * which fire for other windows' backgrounds too, to drop its tint during them.
 */
#include "framework/view/windows/blur/WindowBlurredBackground.h"

#include "engine/canvas/CanvasGroup.h"
#include "engine/canvas/Image.h"
#include "engine/reflection/Describe.h"
#include "framework/utils/logging/Debug.h"
#include "framework/view/windows/WindowManager.h"
#include "framework/view/windows/blur/CachedRenderTextures.h"

namespace Qorv {
namespace {

// Gives an empty list when there is no window manager, so a background can also be made outside
// the window system.
std::vector<Ref<CanvasGroup>> GroupsOfClosingWindows() {
    const auto windows = AGame::Service<WindowManager>();
    if (!windows) return {};
    std::vector<Ref<CanvasGroup>> groups;
    for (const Ref<WindowDetail>& window : windows->OpenedWindows())
        if (window->State() == WindowState::Closing && window->RootStagel())
            groups.push_back(window->RootStagel()->GetComponent<CanvasGroup>());
    return groups;
}

} // namespace

REGISTER_TYPE(AWindowBlurredBackground);
REGISTER_TYPE(WindowBlurredBackground);

void AWindowBlurredBackground::Describe(TypeBuilder<AWindowBlurredBackground>& type) {
    type.Base<Component>();
    type.Requires<RawImage>();
}

// The texture must not be the one already shown, as that one is released here. Null clears both
// the field and the image.
void AWindowBlurredBackground::Show(const Ref<RenderTexture>& texture) {
    CachedRenderTextures::ReleaseBackground(std::exchange(renderTexture_, texture));
    if (const auto image = GetComponent<RawImage>()) image->SetTexture(texture);
}

void WindowBlurredBackground::Describe(TypeBuilder<WindowBlurredBackground>& type) {
    type.Base<AWindowBlurredBackground>();
    type.Field("BlurMaterial", &WindowBlurredBackground::BlurMaterial_);
    type.Field("Downsample", &WindowBlurredBackground::Downsample_);
    type.Field("Iterations", &WindowBlurredBackground::Iterations_);
    type.Field("KernelSize", &WindowBlurredBackground::KernelSize_);
    type.Field("Interpolation", &WindowBlurredBackground::Interpolation_);
    type.Field("GammaCorrection", &WindowBlurredBackground::GammaCorrection_);
    type.Field("LayerMask", &WindowBlurredBackground::LayerMask_);
    type.Field("UpdateEachFrame", &WindowBlurredBackground::UpdateEachFrame_);
    type.Field("CreateOnEnable", &WindowBlurredBackground::CreateOnEnable_);
}

void WindowBlurredBackground::OnEnable() {
    // Comes before the listeners are added, so this first capture does not call the component's
    // own tint handlers.
    if (CreateOnEnable_) CreateBackground();
    CachedRenderTextures::SignalWillRenderBlurredBackground().AddListener(
        Bind<&WindowBlurredBackground::OnBeforeRender>(this));
    CachedRenderTextures::SignalBlurredBackgroundRenderingFinished().AddListener(
        Bind<&WindowBlurredBackground::OnAfterRender>(this));
}

// Has to mirror OnEnable, or a disabled background would go on changing its tint with each
// capture.
void WindowBlurredBackground::OnDisable() {
    CachedRenderTextures::SignalWillRenderBlurredBackground().RemoveListener(
        Bind<&WindowBlurredBackground::OnBeforeRender>(this));
    CachedRenderTextures::SignalBlurredBackgroundRenderingFinished().RemoveListener(
        Bind<&WindowBlurredBackground::OnAfterRender>(this));
}

void WindowBlurredBackground::CreateBackground() {
    // Leaves early without touching the picture shown before. The window is looked up only to name
    // it in the error.
    if (!BlurMaterial_) {
        const Ref<WindowDetail> window = WindowManager::GetParentWindowDetail(GetObject());
        Debug::LogErrorFormat(this, "{0}BlurMaterial is null in window '{1}'", Log::I(this),
                              window ? window->GetWindowDefinition()->ID() : "");
        return;
    }
    // A window that is on its way out would haunt the picture for as long as this one is open.
    std::vector<std::pair<Ref<CanvasGroup>, float>> leaving;
    // Each alpha is noted before it is zeroed, because a closing window may be halfway through a
    // fade: one at 0.4 is captured at 0 and goes on from 0.4.
    for (const Ref<CanvasGroup>& group : GroupsOfClosingWindows()) {
        leaving.emplace_back(group, group->Alpha());
        group->Alpha(0);
    }
    Show(CachedRenderTextures::CreateBackground(BlurMaterial_, Downsample_, Settings(), GammaCorrection_, LayerMask_));
    for (const auto& [group, alpha] : leaving)
        group->Alpha(alpha);
}

void WindowBlurredBackground::OnFrame() {
    // The redraw needs a texture to draw into, so nothing is updated until CreateBackground has
    // delivered one.
    if (!UpdateEachFrame_ || !ShownTexture()) return;
    const Ref<WindowDetail> window = WindowManager::GetParentWindowDetail(GetObject());
    if (!window || !window->RootStagel()) return;
    CanvasGroup& group = *window->RootStagel()->GetComponent<CanvasGroup>();
    const float alpha = group.Alpha();
    // The window hides itself for the capture; otherwise its own content, this background
    // included, would end up in the picture behind it.
    group.Alpha(0);
    // Draws into the existing texture, so the image needs no new one, and a changed Downsample
    // shows only after the next CreateBackground.
    CachedRenderTextures::CreateBackground(ShownTexture(), BlurMaterial_, Settings(), GammaCorrection_, LayerMask_);
    group.Alpha(alpha);
}

void WindowBlurredBackground::OnBeforeRender() {
    RawImage& image = *GetComponent<RawImage>();
    // There is one slot for the tint, so the two handlers must run in strict pairs. A grey tint of
    // 0.5 that was captured and then applied again by the window above would come out as 0.25.
    previousTint_ = image.GetColor();
    image.SetColor(Color::White());
}

void WindowBlurredBackground::OnAfterRender() {
    GetComponent<RawImage>()->SetColor(previousTint_);
}

} // namespace Qorv
