#pragma once
// A country's flag. Without one it shows a plain flag with a code on it.

#include "framework/viewtree/ParentViewBehaviour.h"

namespace Engine {
class Image;
class Sprite;
class Text;
} // namespace Engine

namespace Entities {

class SettableFlag : public ParentViewBehaviour {
public:
    static void Describe(TypeBuilder<SettableFlag>& type);

    // Only an unknown country changes anything: the flags themselves come through SetCountryFlag.
    void SetFlag(std::string_view countryCode);
    void SetDefaultFlag(const std::string& text);
    void SetCountryFlag(std::string_view country, const Ref<Sprite>& flag);

private:
    Ref<Text> Text_;
    Ref<Image> Image_;
    Ref<Sprite> DefaultFlag_;
};

} // namespace Entities
