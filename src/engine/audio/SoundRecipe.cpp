/*
 * Reads note patterns into timed notes and works out how long a recipe sounds, without making a
 * sample. Parse walks the words and counts steps, while Strike adds notes at the current step and
 * Hold lengthens those that reach it. The length functions follow the same repeats, swing and echo
 * limits as the synthesis, which sizes its waveforms by them.
 */
#include "engine/audio/SoundRecipe.h"

#include "engine/base/Exceptions.h"
#include "engine/base/Strings.h"

#include <algorithm>
#include <cmath>

namespace Engine {
namespace {

constexpr float ConcertPitch = 440;
constexpr int ConcertPitchSemitone = 4 * 12 + 9;
constexpr float AccentVelocity = 1.35f;
constexpr float SoftVelocity = 0.5f;

constexpr float RoomLength = 0.7f;
constexpr float FaintestEcho = 0.005f;

float FrequencyOf(const std::string& name) {
    if (name == "x") return ConcertPitch;

    constexpr std::string_view Scale = "C D EF G A B";
    // A letter's place in this text is its semitone above C, with blanks for the black keys. F#5
    // is 5 * 12 + 5 + 1 = 66, nine above A4 at 57, so about 740 Hz.
    const bool isNatural = name.size() == 2;
    const bool isAltered = name.size() == 3 && (name[1] == '#' || name[1] == 'b');
    if (!(isNatural || isAltered) || Scale.find(name[0]) == Scale.npos || name.back() < '0' || name.back() > '9')
        throw FormatException("'" + name + "' is not a note.");

    const int alteration = isNatural ? 0 : name[1] == '#' ? 1 : -1;
    const int semitone = (name.back() - '0') * 12 + int(Scale.find(name[0])) + alteration;
    return ConcertPitch * std::exp2(float(semitone - ConcertPitchSemitone) / 12);
}

void Strike(NotePattern& pattern, std::string chord) {
    const float velocity = chord.ends_with('!') ? AccentVelocity : chord.ends_with('?') ? SoftVelocity : 1;
    // The mark goes before the split, so it counts for the whole chord.
    if (velocity != 1) chord.pop_back();
    for (const std::string& name : Strings::Split(chord, "+"))
        pattern.notes.push_back({.step = pattern.steps, .hz = FrequencyOf(name), .velocity = velocity});
}

void Hold(NotePattern& pattern) {
    for (Note& note : pattern.notes) {
        // Only notes that end right here grow: in "C4 . -" the rest has cut C4 off, and nothing is
        // held.
        if (note.step + note.steps == pattern.steps) ++note.steps;
    }
}

} // namespace

NotePattern NotePattern::Parse(std::string_view text) {
    NotePattern pattern{.text = std::string(text)};
    for (const std::string& word : Strings::Split(text, " ", Strings::EmptyEntries::Remove)) {
        if (word == "|") continue;
        if (word == "-")
            Hold(pattern);
        else if (word != ".")
            Strike(pattern, word);
        ++pattern.steps;
    }
    return pattern;
}

int SoundRecipe::Steps() const {
    int steps = 0;
    for (const Track& track : tracks)
        steps = std::max(steps, track.pattern.steps);
    return steps;
}

float SoundRecipe::StartOf(int step) const {
    return (float(step) + (step % 2 == 1 ? swing : 0)) * stepLength;
}

float SoundRecipe::RingingLength() const {
    float end = 0;
    for (const Track& track : tracks) {
        for (const Note& note : track.pattern.notes) {
            // Counts the restarts that still begin within the longest track: of 16 steps, a note
            // on step 1 of a 4-step track gets 14 / 4 = 3 and last sounds on step 13.
            const int repeats = RepeatsTracks() ? (Steps() - 1 - note.step) / track.pattern.steps : 0;
            const float start = StartOf(note.step + repeats * track.pattern.steps);
            for (const Tone& tone : track.tones)
                end = std::max(end, start + tone.Length(note.steps * stepLength));
        }
    }
    // Echoes count until they fall below 0.005: at a level of 0.5 that takes 7.6 repeats, rounded
    // up to 8. A level of 1 or more would never fade and counts as no echo.
    const float repeats = echo > 0 && echo < 1 ? std::ceil(std::log(FaintestEcho) / std::log(echo)) : 0;
    return end + repeats * echoDelay + (room > 0 ? RoomLength : 0);
}

float SoundRecipe::Length() const {
    return loops ? float(Steps()) * stepLength : RingingLength();
}

} // namespace Engine
