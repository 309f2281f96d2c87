/*
 * Gets the localization system ready as a load step and chooses the locale to start in. Load sets
 * the preload behaviour, starts the initialization and then looks at it once a frame until it is
 * done. The selector takes the choice of SystemLocaleSelector and drops it when that locale
 * carries IgnoreLocale.
 */
#include "framework/ui/localization/OrmunLocalizationPreloader.h"

#include "engine/reflection/Describe.h"
#include "framework/utils/logging/Debug.h"

namespace Qorv {

REGISTER_TYPE(OrmunLocalizationPreloader);
REGISTER_TYPE(IgnoreLocale);
REGISTER_TYPE(FilteredSystemLocaleSelector);

void OrmunLocalizationPreloader::Describe(TypeBuilder<OrmunLocalizationPreloader>& type) {
    type.Implements<ILoadable>();
    type.Field("WebGLPreloadBehavior", &OrmunLocalizationPreloader::WebGLPreloadBehavior_);
    type.Field("MobilePreloadBehavior", &OrmunLocalizationPreloader::MobilePreloadBehavior_);
}

Task<> OrmunLocalizationPreloader::Load(Action<float> progress) {
    // Comes first, so that the behaviour is already set when the initialization starts.
    Localization::Preload(MobilePreloadBehavior_);
    const Task<> initialization = Localization::Initialize();
    while (!initialization.IsDone()) {
        co_await Wait::NextFrame();
        if (progress) progress(Localization::InitializationProgress());
    }
    try {
        // The task is done by now. Result is called for the exception of a failed one, which ends
        // in the log and not with the caller of Load.
        initialization.Result();
    } catch (...) {
        Debug::LogError("Localization initialization failed! See exception below.");
        Debug::LogException(std::current_exception());
    }
}

void FilteredSystemLocaleSelector::Describe(TypeBuilder<FilteredSystemLocaleSelector>& type) {
    type.Base<SystemLocaleSelector>();
}

Ref<Locale> FilteredSystemLocaleSelector::GetStartupLocale(LocaleList available) {
    const Ref<Locale> locale = SystemLocaleSelector::GetStartupLocale(available);
    // Null stands for no choice, be it that the base found no locale or that the one it found is
    // marked.
    return locale && !locale->GetMetadata<IgnoreLocale>() ? locale : nullptr;
}

} // namespace Qorv
