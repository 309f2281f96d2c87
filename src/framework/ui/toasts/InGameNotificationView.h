#pragma once
// What a toast shows: an icon, and either a title with a description or just a line of information.

#include "engine/Engine.h"
#include "engine/localization/LocalizedString.h"

#include <variant>

namespace Engine {
class Image;
class RectTransform;
class Sprite;
class Text;
class TextBinder;
} // namespace Engine

namespace Qorv {

// A localized text goes on following the language.
using NotificationText = std::variant<std::string, LocalizedString>;

class InGameNotificationView : public Component {
public:
    static void Describe(TypeBuilder<InGameNotificationView>& type);

    const Ref<RectTransform>& IconTransform() const { return IconTransform_; }

    void ShowInfo(const NotificationText& info);
    void ShowTitle(const NotificationText& title, const NotificationText& description, Color titleColor);
    // None hides it.
    void ShowIcon(const Ref<Sprite>& icon);

protected:
    // The toast's animation brings the icon in.
    void OnCreate() override;

private:
    Ref<Image> Icon_, IconBkg_;
    Ref<RectTransform> IconTransform_;
    Ref<Text> TitleText_, DescriptionText_, InfoText_;
    Ref<TextBinder> TitleLocalize_, DescriptionLocalize_, InfoLocalize_; // Each beside its text.
};

} // namespace Qorv
