/*
 * Gives season identifiers value semantics, so that two objects built apart, one from the save and
 * one from a preset, count as the same key. Equality, hash and validity of the indexed class build
 * on those of the plain one.
 */
#include "framework/liveops/seasons/SeasonIdentifier.h"

#include "engine/base/Strings.h"
#include "engine/reflection/Describe.h"

namespace Qorv {

REGISTER_TYPE_AS("SeasonID", SeasonIdentifier);
REGISTER_TYPE_AS("IdxSeasonID", IndexedSeasonIdentifier);

void SeasonIdentifier::Describe(TypeBuilder<SeasonIdentifier>& type) {
    type.Field("ID", &SeasonIdentifier::ID_).Saved("id");
}

bool SeasonIdentifier::IsValid() const {
    return !Strings::IsBlank(ID_);
}

bool SeasonIdentifier::Equals(const Ref<Object>& other) const {
    const SeasonIdentifier* identifier = other.As<SeasonIdentifier>().Get();
    // Comparing exact classes makes the answer the same from either side: "day" and "day:0" differ
    // whichever one asks.
    return identifier && typeid(*identifier) == typeid(*this) && identifier->ID_ == ID_;
}

std::size_t SeasonIdentifier::Hash() const {
    return ID_.empty() ? 0 : std::hash<std::string>()(ID_);
}

void IndexedSeasonIdentifier::Describe(TypeBuilder<IndexedSeasonIdentifier>& type) {
    type.Base<SeasonIdentifier>();
    type.Field("Index", &IndexedSeasonIdentifier::Index_).Saved("idx");
}

bool IndexedSeasonIdentifier::IsValid() const {
    return SeasonIdentifier::IsValid() && Index_ >= 0;
}

bool IndexedSeasonIdentifier::Equals(const Ref<Object>& other) const {
    // The base check goes first: it passes only for the same class, so the cast after it can't
    // give null.
    return SeasonIdentifier::Equals(other) && other.As<IndexedSeasonIdentifier>()->Index_ == Index_;
}

std::size_t IndexedSeasonIdentifier::Hash() const {
    return SeasonIdentifier::Hash() * 31 + std::hash<std::int64_t>()(Index_);
}

std::string IndexedSeasonIdentifier::ToString() const {
    return Format("{0}:{1}", ID(), Index_);
}

} // namespace Qorv
