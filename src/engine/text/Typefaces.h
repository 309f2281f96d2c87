#pragma once
// Finds the faces installed on the device. A face is opened when a text first needs it, and then stays open.

#include "engine/text/Typeface.h"

namespace Engine::Typefaces {

// By a fontconfig pattern such as "Dosis:style=ExtraBold". A face that isn't installed is reported once, and is none.
const Typeface* Find(const std::string& pattern, FaceFit fit = {});

// The first face that has the character: the preferred one, the game's own faces script by script, any on the device.
const Typeface* For(char32_t character, const Typeface* preferred = nullptr);

} // namespace Engine::Typefaces
