/*
 * Wraps a bubble definition together with data for a single showing. The wrapper answers every
 * question about behaviour by asking the base definition it holds, so nothing of the asset is
 * copied, and it falls back to fixed answers when there is no base. The derived template adds the
 * data, which a reader gets by the concrete type; the alias at the end pairs string parameters
 * with the simple definition.
 */
#pragma once
// Definitions that are made for one showing: an asset says how the bubble behaves, and data comes along with it.

#include "framework/utils/collections/SerializableDictionary.h"
#include "framework/view/bubbles/InfoBubbleDefinition.h"

namespace Qorv {

template <class TDefinition = InfoBubbleDefinition>
class ARuntimeInfoBubbleDefinition : public Object, public virtual IInfoBubbleDefinition {
public:
    const Ref<TDefinition>& BaseDefinition() const { return baseDefinition_; }

    Ref<ABaseInfoBubbleController> Tembrel() const override {
        // Without a base there is no controller either, so the result can be null.
        return baseDefinition_ ? baseDefinition_->Tembrel() : nullptr;
    }
    bool HideAfterTime() const override { return baseDefinition_ && baseDefinition_->HideAfterTime(); }
    InfoBubbleCloseOnDeselectTiming CloseOnDeselect() const override {
        // With no base the close timing is still a valid value, namely OnPointerUp.
        return baseDefinition_ ? baseDefinition_->CloseOnDeselect() : InfoBubbleCloseOnDeselectTiming::OnPointerUp;
    }
    float ShowDuration() const override { return baseDefinition_ ? baseDefinition_->ShowDuration() : 0; }

protected:
    explicit ARuntimeInfoBubbleDefinition(Ref<TDefinition> baseDefinition)
        : baseDefinition_(std::move(baseDefinition)) {}

private:
    Ref<TDefinition> baseDefinition_;
};

template <class TData, class TDefinition = InfoBubbleDefinition>
class RuntimeInfoBubbleDefinition : public ARuntimeInfoBubbleDefinition<TDefinition> {
public:
    // The data is optional; when it is left out, Data() returns a null Ref.
    explicit RuntimeInfoBubbleDefinition(Ref<TDefinition> baseDefinition, Ref<TData> data = nullptr)
        : ARuntimeInfoBubbleDefinition<TDefinition>(std::move(baseDefinition)), data_(std::move(data)) {}

    const Ref<TData>& Data() const { return data_; }

private:
    Ref<TData> data_;
};

// What fills the gaps of a title and a description.
class UniversalInfoBubbleData : public Object {
public:
    const SerializableDictionary<std::string, std::string>& Parameters() const { return parameters_; }
    void AddParameter(const std::string& key, std::string value) { parameters_.Set(key, std::move(value)); }
    void RemoveParameter(const std::string& key) { parameters_.Remove(key); }

private:
    SerializableDictionary<std::string, std::string> parameters_;
};

using UniversalInfoBubbleDefinition = RuntimeInfoBubbleDefinition<UniversalInfoBubbleData, SimpleInfoBubbleDefinition>;

} // namespace Qorv
