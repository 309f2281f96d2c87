/*
 * Shows a toast by creating an object from the template and starting a routine on it that fades it
 * in and out and finally destroys it. Show first removes the toast that is there, so there is one
 * at a time.
 */
#include "engine/app/ToastView.h"

#include "engine/assets/Assets.h"
#include "engine/assets/Instantiate.h"
#include "engine/async/Time.h"
#include "engine/canvas/CanvasGroup.h"
#include "engine/reflection/Describe.h"
#include "engine/scene/Scene.h"
#include "engine/text/Text.h"

namespace Engine {
namespace {

constexpr float ShortSeconds = 2;
constexpr float LongSeconds = 3.5f;
constexpr float FadeSeconds = 0.2f;

} // namespace

REGISTER_TYPE(ToastView);
void ToastView::Describe(TypeBuilder<ToastView>& type) {
    type.Base<Component>();
    // FadeInAndOut relies on this component being there.
    type.Requires<CanvasGroup>();
    type.Field("label", &ToastView::label_);
}

void ToastView::Show(const std::string& text, ToastLength length) {
    if (const Ref<ToastView> showing = Scene::FindComponent<ToastView>()) DestroyNow(Ref(&showing->GetObject()));

    const Ref<ToastView> toast = Instantiate(Assets::Load<ToastView>("engine/toast"));
    // Lets a toast outlast a change of scene.
    Scene::KeepAcrossLoads(toast->GetObject());
    toast->label_->Content(text);
    toast->StartRoutine(toast->FadeInAndOut(length == ToastLength::Long ? LongSeconds : ShortSeconds));
}

Routine ToastView::FadeInAndOut(float seconds) {
    const Ref<CanvasGroup> group = GetComponent<CanvasGroup>();
    for (float age = 0; age < seconds; age += Time::UnscaledDeltaTime()) {
        // With 2 seconds, alpha is 0.5 at age 0.1, full from 0.2 to 1.8, and then falls again.
        group->Alpha(Math::Clamp01(std::min(age, seconds - age) / FadeSeconds));
        co_await Wait::NextFrame();
    }
    Destroy(Ref(&GetObject()));
}

} // namespace Engine
