#pragma once
// Which language is spoken, and what an entry of a string table says in it. The asset "localization/settings" lists
// the locales and how the first one is chosen. Everything here works at any time, loading what it lacks on the spot;
// Initialize only does that loading ahead.

#include "engine/async/Task.h"
#include "engine/localization/Locale.h"
#include "engine/objects/Event.h"

#include <optional>

namespace Engine {

// A table holds all its languages, so the last three load the same.
enum class PreloadBehavior {
    NoPreloading,
    PreloadSelectedLocale,
    PreloadSelectedLocaleAndFallbacks,
    PreloadAllLocales
};

namespace Localization {

LocaleList AvailableLocales();
// Stands in for every text that another language lacks.
Ref<Locale> DefaultLocale();

Ref<Locale> SelectedLocale();
// The choice is remembered for the next start.
void SelectedLocale(const Ref<Locale>& locale);
Event<Ref<Locale>>& SelectedLocaleChanged();

// In the given locale, or else the selected one. None if the table or the entry doesn't exist.
std::optional<std::string> FindText(const std::string& table, const std::string& entry, Ref<Locale> locale = nullptr);

PreloadBehavior Preload();
void Preload(PreloadBehavior behavior);

// Chooses the locale and loads the tables, a few in each frame. All callers get the same task.
Task<> Initialize();
float InitializationProgress();

} // namespace Localization
} // namespace Engine
