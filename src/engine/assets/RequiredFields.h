#pragma once
// Names the references that an asset file should have set: those that are described as Required and yet are none.
// The check of all assets counts them as mistakes, except in a file on which others are built: it may leave them to
// those. While the game runs they are warnings, since code may still set them.

#include <string>

namespace Engine {

class Object;

namespace RequiredFields {

// Looks through all that was read from the file: a data asset, or the root of a tree of scene objects.
void Check(const Object& loaded, const std::string& id);

} // namespace RequiredFields
} // namespace Engine
