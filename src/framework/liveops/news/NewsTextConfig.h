#pragma once
// The texts of a news item. Each is a translated one, or else the plain one that remote data can bring without a new
// build.

#include "framework/ui/localization/OrmunLocalizedString.h"

namespace Qorv {

class NewsTextConfig {
public:
    static void Describe(TypeBuilder<NewsTextConfig>& type);

    NewsTextConfig() = default;
    NewsTextConfig(std::string title, std::string desc, std::string shortDesc)
        : TitlePlain_(std::move(title)), DescPlain_(std::move(desc)), ShortTextContentPlain_(std::move(shortDesc)) {}

    std::string GetTitle() const { return Resolve(TitleLocalized_, TitlePlain_); }
    std::string GetDesc() const { return Resolve(DescLocalized_, DescPlain_); }
    std::string GetShortTextDesc() const { return Resolve(ShortTextContentLocalized_, ShortTextContentPlain_); }

    void SetTitlePlain(std::string text) { TitlePlain_ = std::move(text); }
    void SetDescPlain(std::string text) { DescPlain_ = std::move(text); }
    void SetShortDescPlain(std::string text) { ShortTextContentPlain_ = std::move(text); }

    // The plain text stands in for a translation that is missing or fails.
    static std::string Resolve(const OrmunLocalizedString& localized, const std::string& plain);

private:
    std::string TitlePlain_;
    OrmunLocalizedString TitleLocalized_;
    std::string DescPlain_;
    OrmunLocalizedString DescLocalized_;
    std::string ShortTextContentPlain_;
    OrmunLocalizedString ShortTextContentLocalized_;
};

} // namespace Qorv
