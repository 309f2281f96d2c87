/*
 * Answers two questions through fontconfig: which installed face a pattern names, and which face
 * can draw a character. For tries the preferred face, then the table by way of Find, then
 * fontconfig's closest match. Both routes end in Open, whose static map owns the faces, while the
 * maps in Find and For hold plain pointers into it. Nothing is erased from these maps, so a
 * pointer handed out stays good while the program runs.
 */
#include "engine/text/Typefaces.h"

#include "engine/base/Logger.h"

#include <fontconfig/fontconfig.h>

#include <map>
#include <unordered_map>

namespace Engine::Typefaces {
namespace {

struct GameFace {
    const char* pattern;
    FaceFit fit;
};

// The order matters: the Korean face also claims kana and kanji, and draws them badly.
constexpr GameFace GameFaces[] = {
    {"Dosis:style=ExtraBold"},                                         // Latin
    {"Comfortaa:style=Bold", {.scale = 0.88f, .addedWeight = 0.026f}}, // Cyrillic, Greek
    {"M PLUS 1:style=ExtraBold", {.scale = 0.92f}},                    // Japanese
    {"Lemonada:style=Bold", {.scale = 0.86f}},                         // Arabic
    {"BM JUA", {.addedWeight = 0.006f}},                               // Korean
};

using Pattern = std::unique_ptr<FcPattern, decltype(&FcPatternDestroy)>;

Pattern Parse(const std::string& pattern) {
    return {FcNameParse(reinterpret_cast<const FcChar8*>(pattern.c_str())), FcPatternDestroy};
}

const Typeface* Open(const FcPattern* font, FaceFit fit) {
    // One file can hold several faces, so the index is part of the key. A failed opening is kept
    // as null and isn't tried again, and a face keeps the fit with which it was first opened.
    static std::map<std::pair<std::string, int>, std::unique_ptr<Typeface>> opened;
    FcChar8* file = nullptr;
    int index = 0;
    // The string belongs to the pattern, so the map's key makes a copy of it. Without an index in
    // the pattern, 0 is used.
    if (FcPatternGetString(font, FC_FILE, 0, &file) != FcResultMatch) return nullptr;
    FcPatternGetInteger(font, FC_INDEX, 0, &index);
    const auto [entry, isNew] = opened.try_emplace({reinterpret_cast<const char*>(file), index});
    if (isNew) entry->second = Typeface::Open(entry->first.first, index, fit);
    return entry->second.get();
}

const Typeface* OpenExactly(const Pattern& pattern, FaceFit fit) {
    if (!pattern) return nullptr;
    // FcFontList returns fonts that agree with the whole pattern, where FcFontMatch would offer a
    // substitute. That is how a missing font becomes null here.
    const std::unique_ptr<FcObjectSet, decltype(&FcObjectSetDestroy)> wanted(
        FcObjectSetBuild(FC_FILE, FC_INDEX, nullptr), FcObjectSetDestroy);
    const std::unique_ptr<FcFontSet, decltype(&FcFontSetDestroy)> fonts(
        FcFontList(nullptr, pattern.get(), wanted.get()), FcFontSetDestroy);
    // The set owns its patterns, so Open has to read them before this function returns.
    return fonts && fonts->nfont > 0 ? Open(fonts->fonts[0], fit) : nullptr;
}

const Typeface* OpenAnyWith(char32_t character) {
    // In a fontconfig name a bare hyphen starts the point size, hence the backslash before it.
    const Pattern wish = Parse("sans\\-serif:bold:scalable=true");
    FcCharSet* characters = FcCharSetCreate();
    FcCharSetAddChar(characters, character);
    FcPatternAddCharSet(wish.get(), FC_CHARSET, characters);
    FcCharSetDestroy(characters);
    // FcFontMatch expects both substitutions to have been applied to the pattern. It returns the
    // closest font, which isn't certain to have the character.
    FcConfigSubstitute(nullptr, wish.get(), FcMatchPattern);
    FcDefaultSubstitute(wish.get());
    FcResult result{};
    const Pattern best(FcFontMatch(nullptr, wish.get(), &result), FcPatternDestroy);
    return best ? Open(best.get(), {}) : nullptr;
}

const Typeface* Search(char32_t character) {
    for (const GameFace& candidate : GameFaces) {
        const Typeface* face = Find(candidate.pattern, candidate.fit);
        if (face && face->Has(character)) return face;
    }
    return OpenAnyWith(character);
}

} // namespace

const Typeface* Find(const std::string& pattern, FaceFit fit) {
    static std::unordered_map<std::string, const Typeface*> found;
    // The pattern alone is the key, so a later call with another fit gets the first result. A null
    // result is stored as well, which keeps the warning to one per pattern.
    const auto [entry, isNew] = found.try_emplace(pattern);
    if (!isNew) return entry->second;
    entry->second = OpenExactly(Parse(pattern), fit);
    if (!entry->second) Logger::Warning("The font \"" + pattern + "\" is not installed; another one takes its place.");
    return entry->second;
}

const Typeface* For(char32_t character, const Typeface* preferred) {
    // Checked before the map is consulted, so that one caller's preference never becomes the
    // stored answer for others.
    if (preferred && preferred->Has(character)) return preferred;
    static std::unordered_map<char32_t, const Typeface*> chosen;
    const auto [entry, isNew] = chosen.try_emplace(character);
    if (isNew) entry->second = Search(character);
    return entry->second;
}

} // namespace Engine::Typefaces
