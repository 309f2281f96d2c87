#pragma once
// A face that a text prefers to the game's own. Characters that it lacks still come from the others.

#include "engine/assets/DataAsset.h"

namespace Engine {

class Typeface;

class Font : public DataAsset {
public:
    static void Describe(TypeBuilder<Font>& type);

    // None if it isn't installed.
    const Typeface* Face() const;

private:
    std::string face_; // A fontconfig pattern: "Dosis:style=Medium".
};

} // namespace Engine
