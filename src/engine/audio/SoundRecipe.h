#pragma once
// What the synthesiser needs to know to make a sound: plain values that can travel to another thread. A tone is one
// oscillator with its envelope and filter; tones in layers make an instrument; a track plays notes on an instrument;
// and a recipe mixes tracks. Times are in seconds. docs/engine/sound.md shows how they are written in assets.

#include <cmath>
#include <string>
#include <vector>

namespace Engine {

inline float GainOf(float decibels) {
    return std::pow(10.0f, decibels / 20);
}

enum class Wave { Sine, Triangle, Square, Saw, Noise, Pluck };
enum class ToneFilter { None, LowPass, BandPass, HighPass };

struct Tone {
    Wave wave = Wave::Sine;
    float gain = 1;
    float at = 0; // Its start within the note.

    float hz = 0;    // A fixed pitch. Without one, the tone follows the note...
    float ratio = 1; // ...at this multiple of its frequency.
    float from = 1;  // The pitch starts at this multiple and settles.
    float glide = 0.05f;
    float vibrato = 0; // In semitones.
    float vibratoHz = 5.5f;

    float attack = 0.003f;
    float decay = 0.2f;   // Until the level has all but reached the sustain.
    float sustain = 0;    // Above 0, the tone holds this level for the length of the note...
    float release = 0.1f; // ...and then takes this long to die.

    ToneFilter filter = ToneFilter::None;
    float cutoff = 1000;
    float cutoffFrom = 1; // The cutoff starts at this multiple and settles.
    float cutoffGlide = 0.05f;
    float resonance = 0.7f;
    float drive = 0; // Soft saturation, which lets small speakers hint at low notes.

    float Length(float noteLength) const { return at + (sustain > 0 ? noteLength + release : attack + decay); }
};

struct Note {
    int step = 0;
    int steps = 1;
    float hz = 440;
    float velocity = 1;
};

// Reads a pattern of one word a step: "C4", "F#5" or "Bb3" is a note, "C4+E4" a chord and "x" a drum hit; "!" after it
// plays harder and "?" softer. "-" holds the notes before it, "." rests, and "|" only helps the eye.
struct NotePattern {
    // Throws a FormatException that names the word which it cannot read.
    static NotePattern Parse(std::string_view text);

    std::string text;
    std::vector<Note> notes;
    int steps = 0;
};

struct SoundRecipe {
    struct Track {
        std::vector<Tone> tones;
        NotePattern pattern;
        float gain = 1;
        float pan = 0; // -1 is left, 1 is right.
    };

    std::vector<Track> tracks;
    float stepLength = 0.125f;
    float swing = 0;      // The share of a step by which every second one is late.
    bool repeats = false; // Shorter tracks start again until the longest has ended.
    bool loops = false;   // They do so too, and what rings past the end comes in again at the start.

    float echo = 0; // The level of each repeat against the one before.
    float echoDelay = 0.12f;
    float room = 0;  // The level of the reverberation.
    float peak = -6; // The loudest sample is brought to this many decibels.

    int Steps() const;
    bool RepeatsTracks() const { return repeats || loops; }
    float StartOf(int step) const;
    // How long the last note, with its echoes and the room, goes on; Length is the same unless the sound loops.
    float RingingLength() const;
    float Length() const;
};

} // namespace Engine
