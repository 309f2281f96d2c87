/*
 * Describes the font's one field on top of DataAsset's and looks the typeface up by it on each
 * call.
 */
#include "engine/text/Font.h"

#include "engine/reflection/Describe.h"
#include "engine/text/Typefaces.h"

namespace Engine {

REGISTER_TYPE(Font);
void Font::Describe(TypeBuilder<Font>& type) {
    type.Base<DataAsset>();
    type.Field("face", &Font::face_);
}

const Typeface* Font::Face() const {
    return Typefaces::Find(face_);
}

} // namespace Engine
