/*
 * Holds the words, colour and icon of a toast until there is room to show it. The constructors do
 * the conversion: TextOf() makes a NotificationText from a term or a localized string, and two
 * base classes store the parts for their layout. Apply() later writes them into a view and leaves
 * the notification unchanged. The classes at the end differ just in the inputs they take, so
 * another combination needs no more than a constructor.
 */
#pragma once
// The kinds of toasts. Those called "Universal" take a whole localized string, and those called "Localized" a term with
// the values for its gaps.

#include "framework/ui/localization/OrmunLocalizedString.h"
#include "framework/ui/toasts/InGameNotificationView.h"

namespace Qorv {

// Enough to pass a notification around, but without Apply(), so the manager shows only those that
// derive from AInGameNotification.
class IInGameNotification {
public:
    virtual ~IInGameNotification() = default;
};

class AInGameNotification : public Object, public virtual IInGameNotification {
public:
    // Called when the manager has a toast free, which may be well after the notification was made,
    // so a kind has to keep what it shows.
    virtual void Apply(InGameNotificationView& view) const = 0;

protected:
    // One that only has a fallback counts as plain.
    static NotificationText TextOf(const OrmunLocalizedString& string);
    // Static, since the kinds below call it for the arguments of their base constructor, before
    // the base exists.
    static NotificationText TextOf(std::string_view term, const TextVariables& parameters = {});
};

// One line beside an icon.
class AInfoNotification : public AInGameNotification {
public:
    void Apply(InGameNotificationView& view) const override;

protected:
    AInfoNotification(NotificationText info, Ref<Sprite> icon) : info_(std::move(info)), icon_(std::move(icon)) {}

private:
    NotificationText info_;
    // May be null; the view then disables its icon.
    Ref<Sprite> icon_;
};

// A title over a description, beside an icon.
class ATitledNotification : public AInGameNotification {
public:
    void Apply(InGameNotificationView& view) const override;

protected:
    ATitledNotification(NotificationText title, NotificationText description, Color titleColor, Ref<Sprite> icon)
        : title_(std::move(title)), description_(std::move(description)), titleColor_(titleColor),
          icon_(std::move(icon)) {}

private:
    // Independent of each other: one can be plain while the other is localized.
    NotificationText title_, description_;
    Color titleColor_;
    Ref<Sprite> icon_;
};

class InGameInfoNotification : public AInfoNotification {
public:
    InGameInfoNotification(std::string infoText, Ref<Sprite> icon)
        : AInfoNotification(std::move(infoText), std::move(icon)) {}
};

class UniversalInGameInfoNotification : public AInfoNotification {
public:
    UniversalInGameInfoNotification(const OrmunLocalizedString& translation, Ref<Sprite> icon)
        : AInfoNotification(TextOf(translation), std::move(icon)) {}
};

class LocalizedInGameInfoNotification : public AInfoNotification {
public:
    LocalizedInGameInfoNotification(std::string_view infoTerm, Ref<Sprite> icon, const TextVariables& parameters = {})
        : AInfoNotification(TextOf(infoTerm, parameters), std::move(icon)) {}
};

class InGameNotification : public ATitledNotification {
public:
    InGameNotification(std::string titleText, std::string descriptionText, Color titleColor, Ref<Sprite> icon)
        : ATitledNotification(std::move(titleText), std::move(descriptionText), titleColor, std::move(icon)) {}
};

// One set of values serves both terms, and a term may leave values unused, as "A gift" does beside
// "{N} gems".
class LocalizedInGameNotification : public ATitledNotification {
public:
    LocalizedInGameNotification(std::string_view titleTerm, std::string_view descriptionTerm, Color titleColor,
                                Ref<Sprite> icon, const TextVariables& parameters = {})
        : ATitledNotification(TextOf(titleTerm, parameters), TextOf(descriptionTerm, parameters), titleColor,
                              std::move(icon)) {}
};

// The description's term gets no values, so this suits a term without gaps.
class UniversalInGameNotification : public ATitledNotification {
public:
    UniversalInGameNotification(const OrmunLocalizedString& translation, std::string_view descriptionTerm,
                                Color titleColor, Ref<Sprite> icon)
        : ATitledNotification(TextOf(translation), TextOf(descriptionTerm), titleColor, std::move(icon)) {}
};

// The other way round: the title is the term, again without values, and the description the whole
// string. If that string is just the fallback "ready", the title follows the language and the
// description stays.
class UniversalDescInGameNotification : public ATitledNotification {
public:
    UniversalDescInGameNotification(std::string_view titleTerm, const OrmunLocalizedString& descriptionTranslation,
                                    Color titleColor, Ref<Sprite> icon)
        : ATitledNotification(TextOf(titleTerm), TextOf(descriptionTranslation), titleColor, std::move(icon)) {}
};

} // namespace Qorv
