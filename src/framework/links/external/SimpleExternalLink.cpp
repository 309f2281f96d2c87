/*
 * Opens an address that can differ by platform. Open() takes the first override that names the
 * current platform and lets it try its app link, then its web link; if there is no such override
 * or it opens nothing, the default follows. ValidateOverrides finds the entries that this
 * first-match rule would hide.
 */
#include "framework/links/external/SimpleExternalLink.h"

#include "engine/base/OrderedMap.h"
#include "engine/base/Strings.h"
#include "engine/device/Device.h"
#include "engine/reflection/Describe.h"
#include "framework/links/external/AAppExternalLink.h"

namespace Qorv {

REGISTER_TYPE(SimpleExternalLink::PlatformLink);

void SimpleExternalLink::PlatformLink::Describe(TypeBuilder<PlatformLink>& type) {
    type.Field("TryLink", &PlatformLink::TryLink_).Saved();
    type.Field("Link", &PlatformLink::Link_).Saved();
    type.Field("TryAppLink", &PlatformLink::TryAppLink_).Saved();
    type.Field("AppLink", &PlatformLink::AppLink_).Saved();
    type.Field("Platforms", &PlatformLink::Platforms_).Saved();
}

bool SimpleExternalLink::PlatformLink::TryOpenAppLink() const {
    // Without the flag the app's address isn't touched at all, even if one is filled in.
    return TryAppLink_ && TryOpenInApp(AppLink_);
}

bool SimpleExternalLink::PlatformLink::TryOpenLink() const {
    // The result says only that the link was requested, not that a page has opened.
    if (TryLink_) Device::OpenLink(Link_);
    return TryLink_;
}

REGISTER_TYPE_AS("SimpleExternalLink", SimpleExternalLink);

void SimpleExternalLink::Describe(TypeBuilder<SimpleExternalLink>& type) {
    type.Base<AExternalLink>();
    type.Field("DefaultLink", &SimpleExternalLink::DefaultLink_).Was("WebAddress").Saved();
    // The saved name differs from the field's name. Replace() makes loaded overrides take the
    // place of the present ones; otherwise old entries could come first and win.
    type.Field("PlatformLinkOverrides", &SimpleExternalLink::PlatformLinkOverrides_)
        .Saved("PlatformOverrides")
        .Replace();
}

void SimpleExternalLink::Open() {
    if (Ref<PlatformLink> link; TryGetPlatformLink(Application::Platform(), link) && link->TryOpen()) return;
    Device::OpenLink(DefaultLink_);
}

bool SimpleExternalLink::TryGetPlatformLink(PlatformKind platform, Ref<PlatformLink>& link) const {
    const auto found = std::ranges::find_if(PlatformLinkOverrides_, [&](const Ref<PlatformLink>& each) {
        // Null entries are passed over. The flags play no part in the search, so an entry that
        // tries nothing still ends it.
        return each && each->ContainsPlatform(platform);
    });
    link = found == PlatformLinkOverrides_.end() ? nullptr : *found;
    return link != nullptr;
}

bool SimpleExternalLink::ValidateOverrides(const std::vector<Ref<PlatformLink>>& overrides, std::string& message,
                                           LogType& messageType) {
    OrderedMap<PlatformKind, int> mentions;
    for (const Ref<PlatformLink>& link : overrides) {
        if (!link) continue;
        // Counts mentions, not entries, so a platform listed twice within one entry is reported
        // too. [Android, Web, Ios] and [Ios, Android] give Android 2, Web 1 and Ios 2.
        for (const PlatformKind platform : link->Platforms())
            ++mentions[platform];
    }
    std::vector<PlatformKind> repeated;
    for (const auto& [platform, count] : mentions)
        if (count > 1) repeated.push_back(platform);
    if (repeated.empty()) return true;

    // Message and type are written only on this path; on success the caller's values stay as they
    // were.
    message = Format("There are multiple links for the same platform: [{0}]", Strings::Join(", ", repeated));
    messageType = LogType::Warning;
    return false;
}

} // namespace Qorv
