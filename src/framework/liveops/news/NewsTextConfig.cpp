/*
 * Picks for each text of a news item its translation or else its plain form, and maps the six
 * fields to the keys they are saved under.
 */
#include "framework/liveops/news/NewsTextConfig.h"

#include "engine/reflection/Describe.h"
#include "framework/utils/logging/Debug.h"

namespace Qorv {

void NewsTextConfig::Describe(TypeBuilder<NewsTextConfig>& type) {
    using Self = NewsTextConfig;
    type.Field("TitlePlain", &Self::TitlePlain_).Saved("title").OmitDefault();
    type.Field("TitleLocalized", &Self::TitleLocalized_).Saved("titleLoc").OmitDefault();
    type.Field("DescPlain", &Self::DescPlain_).Saved("desc").OmitDefault();
    type.Field("DescLocalized", &Self::DescLocalized_).Saved("descLoc").OmitDefault();
    // The keys are not uniform: of the plain texts only this one has the ending Plain.
    type.Field("ShortTextContentPlain", &Self::ShortTextContentPlain_).Saved("shortDescPlain").OmitDefault();
    type.Field("ShortTextContentLocalized", &Self::ShortTextContentLocalized_).Saved("shortDescLoc").OmitDefault();
}

std::string NewsTextConfig::Resolve(const OrmunLocalizedString& localized, const std::string& plain) {
    if (localized.IsEmpty()) return plain;
    try {
        return localized.ToString();
    } catch (...) {
        // Whatever its type, the failure ends here, as the getters have no handling of their own.
        Debug::LogException(std::current_exception());
        return plain;
    }
}

} // namespace Qorv
