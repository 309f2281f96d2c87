#pragma once
// An address, with others in its place on some platforms.

#include "engine/app/Application.h"
#include "engine/base/Logger.h"
#include "framework/links/external/AExternalLink.h"

namespace Qorv {

class SimpleExternalLink : public AExternalLink {
public:
    class PlatformLink : public Object {
    public:
        static void Describe(TypeBuilder<PlatformLink>& type);

        bool TryLink() const { return TryLink_; }
        const std::string& Link() const { return Link_; }
        bool TryAppLink() const { return TryAppLink_; }
        const std::string& AppLink() const { return AppLink_; }
        const std::vector<PlatformKind>& Platforms() const { return Platforms_; }

        bool ContainsPlatform(PlatformKind platform) const { return std::ranges::count(Platforms_, platform) > 0; }
        bool TryOpen() const { return TryOpenAppLink() || TryOpenLink(); }
        bool TryOpenAppLink() const;
        bool TryOpenLink() const;

    private:
        bool TryLink_ = false;
        std::string Link_;
        bool TryAppLink_ = false;
        std::string AppLink_;
        std::vector<PlatformKind> Platforms_;
    };

    static void Describe(TypeBuilder<SimpleExternalLink>& type);

    void Open() override;
    // The first that names the platform.
    bool TryGetPlatformLink(PlatformKind platform, Ref<PlatformLink>& link) const;
    // False, with a message for the author, if a platform is named more than once.
    static bool ValidateOverrides(const std::vector<Ref<PlatformLink>>& overrides, std::string& message,
                                  LogType& messageType);

private:
    std::string DefaultLink_;
    std::vector<Ref<PlatformLink>> PlatformLinkOverrides_;
};

} // namespace Qorv
