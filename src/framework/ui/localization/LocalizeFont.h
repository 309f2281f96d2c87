#pragma once
// Gives the text on its object the font of the selected language.

#include "framework/ui/localization/LocalizedFontDefinition.h"

namespace Engine {
class Locale;
class Text;
} // namespace Engine

namespace Qorv {

class LocalizeFont : public Component {
public:
    static void Describe(TypeBuilder<LocalizeFont>& type);

    const Ref<LocalizedFontDefinition>& Definition() const { return Definition_; }
    void Definition(Ref<LocalizedFontDefinition> definition) { Definition_ = std::move(definition); }

protected:
    void OnCreate() override;

private:
    void OnLocaleChanged(Ref<Locale>) { Refresh(); }
    void Refresh();

    Ref<LocalizedFontDefinition> Definition_;
};

} // namespace Qorv
