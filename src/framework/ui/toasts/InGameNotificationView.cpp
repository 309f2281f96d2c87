/*
 * Fills the lines and the icon of a toast. The same view serves one notification after another, so
 * ShowInfo() and ShowTitle() each settle both layouts: the lines in use are switched on and
 * written, the others switched off. Lines and images that aren't assigned are skipped.
 */
#include "framework/ui/toasts/InGameNotificationView.h"

#include "engine/canvas/Image.h"
#include "engine/canvas/RectTransform.h"
#include "engine/reflection/Describe.h"
#include "engine/text/Text.h"
#include "engine/text/TextBinder.h"

namespace Qorv {
namespace {

// A binder that stayed on would write its own words over plain ones.
void ShowLine(const Ref<Text>& text, const Ref<TextBinder>& binder, const NotificationText& words) {
    if (!text) return;
    text->GetObject().SetActive(true);
    // What the variant holds decides who writes: a plain string goes straight into the text, a
    // localized one through the binder.
    const auto* localized = std::get_if<LocalizedString>(&words);
    if (binder) binder->Enabled(localized != nullptr);
    if (!localized)
        text->Content(std::get<std::string>(words));
    else if (binder)
        TextBinder::Show(*text, *localized); // Unlike the binder, it also clears the text for an empty string.
}

// Switches the whole object off, which ShowLine() undoes when the line is needed again.
void HideLine(const Ref<Text>& text) {
    if (text) text->GetObject().SetActive(false);
}

} // namespace

REGISTER_TYPE(InGameNotificationView);

void InGameNotificationView::Describe(TypeBuilder<InGameNotificationView>& type) {
    type.Base<Component>();
    type.Field("Icon", &InGameNotificationView::Icon_);
    type.Field("IconBkg", &InGameNotificationView::IconBkg_);
    type.Field("IconTransform", &InGameNotificationView::IconTransform_);
    type.Field("TitleText", &InGameNotificationView::TitleText_);
    type.Field("TitleLocalize", &InGameNotificationView::TitleLocalize_);
    type.Field("DescriptionText", &InGameNotificationView::DescriptionText_);
    type.Field("DescriptionLocalize", &InGameNotificationView::DescriptionLocalize_);
    type.Field("InfoText", &InGameNotificationView::InfoText_);
    type.Field("InfoLocalize", &InGameNotificationView::InfoLocalize_);
}

void InGameNotificationView::OnCreate() {
    // ShowIcon() leaves the alpha alone, so an icon stays unseen until something else raises it.
    for (const Ref<Image>& image : {Icon_, IconBkg_})
        if (image) image->Alpha(0);
}

void InGameNotificationView::ShowInfo(const NotificationText& info) {
    HideLine(TitleText_);
    HideLine(DescriptionText_);
    ShowLine(InfoText_, InfoLocalize_, info);
}

void InGameNotificationView::ShowTitle(const NotificationText& title, const NotificationText& description,
                                       Color titleColor) {
    ShowLine(TitleText_, TitleLocalize_, title);
    // Set even when it is the default white, or a reused toast would keep the colour of the title
    // before.
    if (TitleText_) TitleText_->SetColor(titleColor);
    ShowLine(DescriptionText_, DescriptionLocalize_, description);
    HideLine(InfoText_);
}

void InGameNotificationView::ShowIcon(const Ref<Sprite>& icon) {
    if (!Icon_) return;
    // Set both ways, so that a toast that had no icon gets its image back with the next one.
    Icon_->Enabled(static_cast<bool>(icon));
    Icon_->SetSprite(icon);
}

} // namespace Qorv
