#pragma once
// The repeated items of a panel, as a pool that only grows: ask for item i, fill it, and say how many are in use.
//
//     for (int index = 0; index < count; ++index) Rows_[index]->Show(quests[index]);
//     Rows_.UpdateActiveState(count, MissingItems::Create);
//
// In files: `"Rows": {"Tembrel": "ui/quests/row", "ParentTransform": "#Content"}`.

#include "engine/Engine.h"

#include <algorithm>

namespace Qorv {

enum class MissingItems { Skip, Create };

// clang-format off
struct MissingComponentException : Exception { using Exception::Exception; };
// clang-format on

void LogMissingParentTransform(const Object& list);

template <class T> class DynamicStagelList : public Object {
public:
    static void Describe(TypeBuilder<DynamicStagelList>& type) {
        type.Field("Tembrel", &DynamicStagelList::Tembrel_);
        type.Field("ComponentTembrel", &DynamicStagelList::ComponentTembrel_);
        type.Field("ParentTransform", &DynamicStagelList::ParentTransform_);
    }

    DynamicStagelList() = default;
    DynamicStagelList(Ref<SceneObject> tembrel, Ref<Transform> parent)
        : Tembrel_(std::move(tembrel)), ParentTransform_(std::move(parent)) {}
    DynamicStagelList(Ref<T> componentTembrel, Ref<Transform> parent)
        : ComponentTembrel_(std::move(componentTembrel)), ParentTransform_(std::move(parent)) {}

    const Ref<SceneObject>& Tembrel() const { return Tembrel_; }
    const Ref<T>& ComponentTembrel() const { return ComponentTembrel_; }
    const Ref<Transform>& ParentTransform() const { return ParentTransform_; }
    void ParentTransform(Ref<Transform> parent) { ParentTransform_ = std::move(parent); }

    int Count() const { return static_cast<int>(items_.size()); }
    auto begin() const { return items_.begin(); }
    auto end() const { return items_.end(); }

    // Makes all that are missing up to it; each is as active as its template. None for a negative index.
    Ref<T> GetObjectAt(int index) {
        if (index < 0) return nullptr;
        while (index >= Count())
            InstantiateNewObject();
        return items_[index];
    }
    Ref<T> operator[](int index) { return GetObjectAt(index); }

    Ref<T> InstantiateNewObject() {
        const Ref<T> item = ComponentTembrel_ ? Instantiate(ComponentTembrel_, ParentTransform_)
                                              : Instantiate(Tembrel_, ParentTransform_)->template GetComponent<T>();
        if (!item) throw MissingComponentException(Tembrel_->Name() + " has no " + Engine::TypeName<T>() + ".");
        Include(item);
        return item;
    }

    // Adopts the items that stand under the parent already, and counts them.
    int TryFindAndIncludeExistingObjects() {
        if (!ParentTransform_) {
            LogMissingParentTransform(*this);
            return 0;
        }
        const int countBefore = Count();
        for (const Ref<Transform>& child : ParentTransform_->ChildrenCopy())
            if (const Ref<T> item = child->GetComponent<T>(); item && std::ranges::count(items_, item) == 0)
                Include(item);
        return Count() - countBefore;
    }

    void UpdateActiveState(int activeCount, MissingItems missing) {
        ActivateFirstXItems(activeCount, missing);
        DeactivateRest(activeCount);
    }
    void ActivateFirstXItems(int count, MissingItems missing) {
        if (missing == MissingItems::Skip) count = std::min(count, Count());
        for (int index = 0; index < count; ++index)
            GetObjectAt(index)->GetObject().SetActive(true);
    }
    void ActivateAll() { ActivateFirstXItems(Count(), MissingItems::Skip); }
    void DeactivateRest(int fromIndex) {
        CallOnRest(fromIndex, [](const Ref<T>& item) {
            if (item) item->GetObject().SetActive(false);
        });
    }
    void DeactivateAll() { DeactivateRest(0); }

    template <class Visit> void CallOnRest(int fromIndex, Visit visit) {
        for (int index = fromIndex; index < Count(); ++index)
            visit(Ref<T>(items_.at(index)));
    }

    // The items stay in the scene.
    virtual void Dispose() {
        items_.clear();
        Tembrel_ = nullptr;
        ParentTransform_ = nullptr;
    }

protected:
    // For new items and adopted ones alike.
    virtual void OnIncluded(const Ref<T>& item) {}

private:
    void Include(const Ref<T>& item) {
        items_.push_back(item);
        OnIncluded(item);
    }

    Ref<SceneObject> Tembrel_;
    Ref<T> ComponentTembrel_; // Is preferred.
    Ref<Transform> ParentTransform_;
    std::vector<Ref<T>> items_;
};

} // namespace Qorv
