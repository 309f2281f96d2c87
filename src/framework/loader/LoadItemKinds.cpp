/*
 * Loads an item's content, either through the loadables of a new template instance or through one
 * stored loadable. For a template, LoadContent gets the instance from the subclass, starts its
 * loadables together and lets a shared MeanProgress turn their reports into one number. GetContent
 * reads the template itself, so that what it holds can be seen without an instance.
 */
#include "framework/loader/LoadItemKinds.h"

#include "engine/base/Strings.h"
#include "engine/reflection/Describe.h"
#include "framework/loader/LoaderUtils.h"

#include <map>

namespace Qorv {
namespace {

// Passes on the mean of what several loadables have last reported. One that hasn't reported yet doesn't count.
class MeanProgress : public Object {
public:
    explicit MeanProgress(Action<float> report) : report_(std::move(report)) {}

    // A first report also raises the divisor, so the mean can fall: after 0.8 from one loadable, a
    // first 0.2 from another gives 0.5. The entry is written before the division, which keeps the
    // divisor at 1 or more.
    void UpdateProgress(std::size_t loadable, float progress) {
        reported_[loadable] = progress;
        float sum = 0;
        for (const auto& [other, share] : reported_)
            sum += share;
        report_(sum / static_cast<float>(reported_.size()));
    }

private:
    Action<float> report_;
    std::map<std::size_t, float> reported_;
};

} // namespace

REGISTER_TYPE(ATembrelLoadItemDefinition);
REGISTER_TYPE(TembrelLoadItemDefinition);
REGISTER_TYPE(TembrelReferenceLoadItemDefinition);
REGISTER_TYPE(SerializedLoadItemDefinition);

Task<> ATembrelLoadItemDefinition::LoadContent(Action<float> progress) {
    const Ref<SceneObject> instance = co_await CreateInstance();
    instance->Name(Strings::Replace(instance->Name(), "(Clone)", ""));

    const auto mean = New<MeanProgress>(progress);
    std::vector<Task<>> loads;
    for (const Ref<ILoadable>& loadable : LoaderUtils::GetLoadableComponents<ILoadable>(instance)) {
        // The size is read before the push, which numbers the loadables 0, 1, 2 and so on. Each
        // action also holds a reference to the mean, so it lasts as long as somebody can report.
        const Action<float> report = [mean, index = loads.size()](float share) { mean->UpdateProgress(index, share); };
        loads.push_back(loadable->Load(report));
    }
    co_await WhenAll(std::move(loads));
}

// Includes inactive children. Without a template the list is empty.
std::vector<Ref<Object>> ATembrelLoadItemDefinition::GetContent() const {
    const Ref<SceneObject> root = LoadTembrel();
    return root ? root->GetComponentsInChildren<Object>(Search::IncludeInactive) : std::vector<Ref<Object>>();
}

void TembrelLoadItemDefinition::Describe(TypeBuilder<TembrelLoadItemDefinition>& type) {
    type.Base<ATembrelLoadItemDefinition>();
    type.Field("Tembrel", &TembrelLoadItemDefinition::Tembrel_);
}

Task<Ref<SceneObject>> TembrelLoadItemDefinition::CreateInstance() {
    co_return Instantiate(Tembrel_);
}

void TembrelReferenceLoadItemDefinition::Describe(TypeBuilder<TembrelReferenceLoadItemDefinition>& type) {
    type.Base<ATembrelLoadItemDefinition>();
    type.Field("TembrelReference", &TembrelReferenceLoadItemDefinition::TembrelReference_);
}

void SerializedLoadItemDefinition::Describe(TypeBuilder<SerializedLoadItemDefinition>& type) {
    type.Base<ALoadItemDefinition>();
    type.Field("Target", &SerializedLoadItemDefinition::Target_);
}

} // namespace Qorv
