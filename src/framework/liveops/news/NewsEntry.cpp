/*
 * Maps a news entry to its saved form. Most fields keep their names, some are left out while they
 * hold their default, and three flat text fields lead into TextConfig, so that the rest of the
 * code finds the texts in one place whichever form the data had.
 */
#include "framework/liveops/news/NewsEntry.h"

#include "engine/graphics/Sprite.h"
#include "engine/reflection/Describe.h"
#include "framework/liveops/news/components/ANewsComponent.h"

namespace Qorv {

// The name is given explicitly because saved data can refer to it; it has to stay even if the
// class is renamed.
REGISTER_TYPE_AS("NewsEntry", NewsEntry);

void NewsEntry::Describe(TypeBuilder<NewsEntry>& type) {
    type.Field("ID", &NewsEntry::ID).Saved();
    type.Field("TextConfig", &NewsEntry::TextConfig).Saved();
    type.Field("TimeConfig", &NewsEntry::TimeConfig).Saved();
    type.Field("IsDirectAction", &NewsEntry::IsDirectAction).Saved();
    type.Field("IsPopup", &NewsEntry::IsPopup).Saved();
    type.Field("ControlText", &NewsEntry::ControlText).Saved().OmitDefault();
    type.Field("ControlExpression", &NewsEntry::ControlExpression).Saved().OmitDefault();
    // The items are of different component classes, so each carries its type name, without which
    // it couldn't be created again. Null items aren't written.
    type.Field("Components", &NewsEntry::Components).Saved().AlwaysTyped().OmitNullItems();
    type.Field("MainGraphicUrl", &NewsEntry::MainGraphicUrl).Saved();
    type.Field("MainGraphicSprite", &NewsEntry::MainGraphicSprite).Saved().OmitDefault();
    type.Field("VideoUrl", &NewsEntry::VideoUrl).Saved();
    type.Field("IsFrontrunner", &NewsEntry::IsFrontrunner).Saved();
    type.Field("Priority", &NewsEntry::Priority).Saved();
    type.Field("OnlyForDevs", &NewsEntry::OnlyForDevs).Saved();
    // Saved as UnlockCondition, so data must use that name and not the field's. Like the
    // components, it carries its type.
    type.Field("DisplayCondition", &NewsEntry::DisplayCondition).Saved("UnlockCondition").AlwaysTyped();

    // An older, flat form that is still read.
    type.Saved(
            "Title", [](const NewsEntry& self) { return self.TextConfig.GetTitle(); },
            [](NewsEntry& self, std::string text) { self.TextConfig.SetTitlePlain(std::move(text)); })
        .ReadOnly();
    // For example, a flat TextContent of "Hello" goes through SetDescPlain and ends up as the
    // description in TextConfig.
    type.Saved(
            "TextContent", [](const NewsEntry& self) { return self.TextConfig.GetDesc(); },
            [](NewsEntry& self, std::string text) { self.TextConfig.SetDescPlain(std::move(text)); })
        .ReadOnly();
    type.Saved(
            "ShortTextContent", [](const NewsEntry& self) { return self.TextConfig.GetShortTextDesc(); },
            [](NewsEntry& self, std::string text) { self.TextConfig.SetShortDescPlain(std::move(text)); })
        .ReadOnly();
}

} // namespace Qorv
