/*
 * Provides the pictures that cover the screen during a change, and a still of the screen to put on
 * one. A cover is looked up by name in the bottom layer of the windows and created if absent, so
 * later changes reuse it.
 */
#include "framework/view/screens/transitions/ScreenTransitionUtils.h"

#include "engine/canvas/RectTransform.h"
#include "framework/view/windows/WindowManager.h"
#include "framework/view/windows/blur/CachedRenderTextures.h"

namespace Qorv {
namespace {

template <class Picture> Ref<Picture> CreateCover(const std::string& name, const Ref<Transform>& layer) {
    const Ref<SceneObject> object = SceneObject::Create<RectTransform>(name);
    object->Layer(layer->GetObject().Layer());
    object->GetTransform().SetParent(layer, Keep::LocalPlacement);
    const Ref<Picture> picture = object->AddComponent<Picture>();
    // Stays off until the caller has given it a colour or texture.
    picture->Enabled(false);
    return picture;
}

template <class Picture> Ref<Picture> GetOrCreateCover(const std::string& name) {
    const Ref<Transform> layer = AGame::Service<WindowManager>()->BottomUI();
    const Ref<Transform> child = layer->Find(name);
    Ref<Picture> picture = child ? child->GetComponent<Picture>() : nullptr;
    if (!picture) picture = CreateCover<Picture>(name, layer);
    // The last sibling is drawn over the others in the layer.
    picture->GetTransform().SetAsLastSibling();
    return picture;
}

} // namespace

Ref<Image> ScreenTransitionUtils::GetOrCreateImage() {
    return GetOrCreateCover<Image>("ScreenTransitionImage");
}

Ref<RawImage> ScreenTransitionUtils::GetOrCreateRawImage() {
    return GetOrCreateCover<RawImage>("ScreenTransitionRawImage");
}

void FrozenScreen::Show(int downSample, LayerMask ignoredLayers, Color tint) {
    Release();
    picture_ = ScreenTransitionUtils::GetOrCreateRawImage();
    // Taken while the picture is still disabled, so that the cover is not in its own screenshot.
    // The inverted mask names the layers to draw.
    screenshot_ = CachedRenderTextures::CreateScreenshot(downSample, true, ~ignoredLayers);
    picture_->SetTexture(screenshot_);
    picture_->SetColor(tint);
    picture_->Enabled(true);
}

void FrozenScreen::Release() {
    if (const Ref<RawImage> picture = std::exchange(picture_, nullptr)) {
        picture->Enabled(false);
        // The picture outlives the change, so it must let go of the texture before that is
        // released.
        picture->SetTexture(nullptr);
    }
    if (screenshot_) CachedRenderTextures::ReleaseScreenshot(std::exchange(screenshot_, nullptr));
}

} // namespace Qorv
