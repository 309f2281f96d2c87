/*
 * Joins the target and method of the calls into one line, in their given order; an empty span
 * gives an empty string.
 */
#include "framework/utils/extensions/OrmunEventExtensions.h"

namespace Qorv::OrmunEventExtensions {
namespace {

std::string NameOf(const Ref<Object>& target) {
    if (const Ref<Component> component = target.As<Component>()) return component->Name();
    if (const Ref<SceneObject> object = target.As<SceneObject>()) return object->Name();
    if (const Ref<DataAsset> asset = target.As<DataAsset>()) return asset->Name();
    return target ? target->ToString() : "no target";
}

} // namespace

std::string GetSummary(std::span<const MethodCall> calls) {
    // An empty summary means the first call, which gets no comma. The format adds its own space
    // after the separator, hence the leading blank and the double ones.
    std::string summary;
    for (const MethodCall& call : calls)
        summary += Format("{0} {1}: {2}", summary.empty() ? "" : ", ", NameOf(call.target.Lock()), call.method);
    return summary;
}

} // namespace Qorv::OrmunEventExtensions
