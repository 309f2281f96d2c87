/*
 * Keeps the selected locale, looks up texts in it and loads the string tables ahead of time.
 * Settings and run-time state live together in one asset, which is loaded on first use. The
 * selected locale is also settled on first use, by asking the start-up selectors in order, so
 * callers need not wait for Initialize.
 */
#include "engine/localization/Localization.h"

#include "engine/assets/Assets.h"
#include "engine/localization/StringTable.h"
#include "engine/reflection/Describe.h"

namespace Engine {

REGISTER_ENUM(PreloadBehavior, NoPreloading, PreloadSelectedLocale, PreloadSelectedLocaleAndFallbacks,
              PreloadAllLocales);

// Also holds what changes at run time, which so lasts as long as the assets that it refers to.
struct LocalizationSettings : DataAsset {
    static void Describe(TypeBuilder<LocalizationSettings>& type) {
        type.Base<DataAsset>();
        type.Field("locales", &LocalizationSettings::locales);
        type.Field("defaultLocale", &LocalizationSettings::defaultLocale);
        type.Field("startupSelectors", &LocalizationSettings::startupSelectors);
        type.Field("preload", &LocalizationSettings::preload);
    }

    std::vector<Ref<Locale>> locales;
    Ref<Locale> defaultLocale;
    std::vector<Ref<IStartupLocaleSelector>> startupSelectors;
    PreloadBehavior preload = PreloadBehavior::PreloadSelectedLocale;

    // This and the members below are not described as fields: they start out as given here and
    // fill at run time.
    Ref<Locale> selected;
    Event<Ref<Locale>> selectedChanged;
    std::optional<Task<>> initialization;
    float progress = 0;
};
REGISTER_TYPE(LocalizationSettings);

namespace Localization {
namespace {

LocalizationSettings& Settings() {
    static Ref<LocalizationSettings> settings;
    // The test on each call loads the asset again should the reference have become empty.
    if (!settings) settings = Assets::Load<LocalizationSettings>("localization/settings");
    return *settings;
}

Ref<Locale> ChooseStartupLocale() {
    // The order of the selectors is their precedence, as the first that names a locale ends the
    // search.
    for (const Ref<IStartupLocaleSelector>& selector : Settings().startupSelectors)
        if (Ref<Locale> locale = selector->GetStartupLocale(AvailableLocales())) return locale;
    return DefaultLocale();
}

Task<> LoadAhead() {
    constexpr size_t TablesPerFrame = 16;
    // Called for its effect: the start-up choice is made before any table is loaded.
    SelectedLocale();
    // Any behavior but NoPreloading loads every table listed.
    if (Preload() != PreloadBehavior::NoPreloading) {
        const std::vector<std::string> tables = Assets::List(StringTable::Folder);
        for (size_t loaded = 0; loaded < tables.size(); ++loaded) {
            Settings().progress = static_cast<float>(loaded) / tables.size();
            // Spreads the work over frames. With 40 tables it pauses before those at index 16 and
            // 32, with progress at 0.4 and 0.8.
            if (loaded > 0 && loaded % TablesPerFrame == 0) co_await Wait::NextFrame();
            Assets::Load<StringTable>(tables[loaded]);
        }
    }
    Settings().progress = 1;
}

} // namespace

LocaleList AvailableLocales() {
    return Settings().locales;
}

Ref<Locale> DefaultLocale() {
    return Settings().defaultLocale;
}

Ref<Locale> SelectedLocale() {
    if (!Settings().selected) Settings().selected = ChooseStartupLocale();
    return Settings().selected;
}

void SelectedLocale(const Ref<Locale>& locale) {
    // Also stored when the locale stays the same, so that confirming the automatic choice makes it
    // the remembered one. The locale must not be null.
    RememberedLocaleSelector::Remember(*locale);
    // The new locale is in place before the event goes out, so listeners that call SelectedLocale
    // already get it. Choosing the same one again raises no event.
    if (std::exchange(Settings().selected, locale) != locale) SelectedLocaleChanged().Invoke(locale);
}

Event<Ref<Locale>>& SelectedLocaleChanged() {
    return Settings().selectedChanged;
}

std::optional<std::string> FindText(const std::string& table, const std::string& entry, Ref<Locale> locale) {
    const Ref<StringTable> texts = StringTable::Named(table);
    if (!texts) return std::nullopt;
    // The given locale, or else the selected one, is tried first, and then the default. A text
    // missing from both gives nothing, as does an unknown table.
    for (const Ref<Locale>& candidate : {locale ? locale : SelectedLocale(), DefaultLocale()})
        if (const std::string* text = texts->Find(entry, candidate->Code())) return *text;
    return std::nullopt;
}

PreloadBehavior Preload() {
    return Settings().preload;
}

void Preload(PreloadBehavior behavior) {
    Settings().preload = behavior;
}

Task<> Initialize() {
    // The task is kept, so later calls get the same one instead of loading again.
    if (!Settings().initialization) Settings().initialization = LoadAhead();
    return *Settings().initialization;
}

float InitializationProgress() {
    return Settings().progress;
}

} // namespace Localization
} // namespace Engine
