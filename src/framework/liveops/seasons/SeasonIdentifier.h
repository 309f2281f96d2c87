#pragma once
// Tells one occurrence of a season from all others: by the ID of the preset that produced it and, if that repeats, by
// its cycle. Identifiers of different classes are never equal.

#include "engine/Engine.h"

namespace Qorv {

class SeasonIdentifier : public Object {
public:
    static void Describe(TypeBuilder<SeasonIdentifier>& type);

    explicit SeasonIdentifier(std::string id = {}) : ID_(std::move(id)) {}

    const std::string& ID() const { return ID_; }
    virtual bool IsValid() const;
    virtual bool Equals(const Ref<Object>& other) const;
    virtual std::size_t Hash() const;
    std::string ToString() const override { return ID_; }

private:
    std::string ID_;
};

class IndexedSeasonIdentifier : public SeasonIdentifier {
public:
    static void Describe(TypeBuilder<IndexedSeasonIdentifier>& type);

    IndexedSeasonIdentifier() = default;
    IndexedSeasonIdentifier(std::string id, std::int64_t index) : SeasonIdentifier(std::move(id)), Index_(index) {}

    std::int64_t Index() const { return Index_; }
    bool IsValid() const override;
    bool Equals(const Ref<Object>& other) const override;
    std::size_t Hash() const override;
    std::string ToString() const override;

private:
    std::int64_t Index_ = 0;
};

} // namespace Qorv
