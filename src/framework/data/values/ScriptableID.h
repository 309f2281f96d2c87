#pragma once
// An empty asset whose identity is its meaning, such as one state of a view; and an asset that lists such IDs.

#include "engine/Engine.h"

namespace Qorv {

class ScriptableID : public DataAsset {
public:
    static void Describe(TypeBuilder<ScriptableID>& type);

protected:
    ScriptableID() = default;
};

template <class TScriptableID> class ScriptableIDCollection : public DataAsset {
public:
    static void Describe(TypeBuilder<ScriptableIDCollection>& type) {
        type.template Base<DataAsset>();
        type.Field("Collection", &ScriptableIDCollection::Collection_);
    }

    const std::vector<Ref<TScriptableID>>& Collection() const { return Collection_; }

private:
    std::vector<Ref<TScriptableID>> Collection_;
};

} // namespace Qorv
