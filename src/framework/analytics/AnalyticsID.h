#pragma once
// The short, stable name under which a definition appears in analytics. In files it is a plain text.

#include "engine/Engine.h"

namespace Qorv {

class AnalyticsID {
public:
    static void Describe(TypeBuilder<AnalyticsID>& type);

    AnalyticsID() = default;
    explicit AnalyticsID(std::string id) : ID_(std::move(id)) {}

    const std::string& ID() const { return ID_; }
    void ID(std::string id) { ID_ = std::move(id); }
    operator const std::string&() const { return ID_; }
    std::string ToString() const { return ID_; }
    bool operator==(const AnalyticsID&) const = default;

private:
    std::string ID_;
};

class IAnalyticsIdentifiable {
public:
    virtual ~IAnalyticsIdentifiable() = default;
    virtual const Qorv::AnalyticsID& AnalyticsID() const = 0;
    virtual void AnalyticsID(Qorv::AnalyticsID id) = 0;

    // The name of the data asset that implements this.
    const std::string& DefinitionName() const { return dynamic_cast<const DataAsset&>(*this).Name(); }
};

} // namespace Qorv

template <> struct std::hash<Qorv::AnalyticsID> {
    std::size_t operator()(const Qorv::AnalyticsID& id) const {
        return id.ID().empty() ? 0 : std::hash<std::string>()(id.ID());
    }
};
