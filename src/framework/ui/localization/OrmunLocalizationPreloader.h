#pragma once
// What start-up does for the languages: the load item that reads the texts before the first screen, and the choice of
// the device's language, unless that is marked as one not to start in by itself.

#include "engine/localization/Localization.h"
#include "framework/core/services/ILoadable.h"

namespace Qorv {

class OrmunLocalizationPreloader : public Object, public virtual ILoadable {
public:
    static void Describe(TypeBuilder<OrmunLocalizationPreloader>& type);

    // A failure is logged. The game can start without it, since texts are also read when they are first needed.
    Task<> Load(Action<float> progress) override;

private:
    PreloadBehavior WebGLPreloadBehavior_ =
        PreloadBehavior::PreloadSelectedLocaleAndFallbacks; // For a port to the web.
    PreloadBehavior MobilePreloadBehavior_ = PreloadBehavior::PreloadSelectedLocale;
};

// Stands in the "metadata" of a locale that only the player can choose.
class IgnoreLocale : public Object {};

class FilteredSystemLocaleSelector : public SystemLocaleSelector {
public:
    static void Describe(TypeBuilder<FilteredSystemLocaleSelector>& type);

    Ref<Locale> GetStartupLocale(LocaleList available) override;
};

} // namespace Qorv
