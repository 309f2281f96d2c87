/*
 * Turns a reference, a table and an entry, into a text or a picture. Both kinds ask
 * Localization::FindText, with the reference's own locale if it has one; the text then has its
 * gaps filled, while the picture's ID is loaded as a sprite. References in assets are read through
 * ReadTerm, which can reject an unknown entry.
 */
#include "engine/localization/LocalizedString.h"

#include "engine/assets/Assets.h"
#include "engine/base/Exceptions.h"
#include "engine/graphics/Sprite.h"
#include "engine/localization/Localization.h"
#include "engine/reflection/Describe.h"

namespace Engine {
namespace {

// Like every load, it is done in a later frame, so that callers needn't reckon with an answer inside the call.
Task<Ref<Sprite>> LoadSpriteSoon(std::optional<std::string> id) {
    // The ID is a parameter by value because the coroutine keeps it across this wait; a reference
    // to the caller's temporary would dangle.
    co_await Wait::NextFrame();
    co_return id.has_value() && Assets::Exists(*id) ? Assets::Load<Sprite>(*id) : nullptr;
}

} // namespace

REGISTER_TYPE(LocalizedReference);
REGISTER_TYPE(LocalizedString);
REGISTER_TYPE(LocalizedSprite);
void LocalizedReference::Describe(TypeBuilder<LocalizedReference>& type) {
    type.Property(
        "term", [](const LocalizedReference& self) { return self.GetTerm().value_or(""); },
        &LocalizedReference::ReadTerm);
    type.ShortForm("term");
}

std::optional<std::string> LocalizedReference::GetTerm() const {
    return IsEmpty() ? std::nullopt : std::optional(table_ + "/" + entry_);
}

void LocalizedReference::SetTerm(std::string_view term) {
    const size_t slash = term.find('/');
    if (slash != term.npos) SetTerm(std::string(term.substr(0, slash)), std::string(term.substr(slash + 1)));
}

void LocalizedReference::SetTerm(std::string table, std::string entry) {
    table_ = std::move(table);
    entry_ = std::move(entry);
}

void LocalizedReference::ReadTerm(const std::string& term) {
    // Parsing into a fresh reference means that a term without a slash clears this one, whereas
    // SetTerm would leave the old term in place.
    const LocalizedReference read(term);
    // Only the asset check is strict; in play an unknown entry is accepted here and shows in
    // brackets. The default locale is asked because its text stands in for the others.
    if (Assets::IsChecking() && !term.empty() &&
        !Localization::FindText(read.table_, read.entry_, Localization::DefaultLocale()))
        throw KeyNotFoundException("No string table has the entry \"" + term + "\".");
    SetTerm(read.table_, read.entry_);
}

std::string LocalizedString::GetLocalizedString() const {
    if (IsEmpty()) return {};
    const Ref<Locale> locale = LocaleOverride() ? LocaleOverride() : Localization::SelectedLocale();
    const std::optional<std::string> pattern = Localization::FindText(Table(), Entry(), locale);
    // GetTerm has a value here, as empty references have already returned.
    if (!pattern) return "[" + *GetTerm() + "]";
    return variables_.Fill(*pattern, locale->IsRightToLeft() ? ValueIsolation::Isolated : ValueIsolation::None);
}

Task<Ref<Sprite>> LocalizedSprite::LoadAsync() const {
    // The entry is looked up before the wait, so a change of language during the load doesn't
    // affect which picture arrives.
    return LoadSpriteSoon(Localization::FindText(Table(), Entry(), LocaleOverride()));
}

} // namespace Engine
