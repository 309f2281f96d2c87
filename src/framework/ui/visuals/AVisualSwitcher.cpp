/*
 * Gives switchers their short form in files, where a key such as "colors" chooses the kind and
 * each element is a pair of target and ID. It also holds the copying that all kinds share.
 */
#include "framework/ui/visuals/AVisualSwitcher.h"

#include "engine/assets/Cloner.h"
#include "engine/json/JsonValue.h"
#include "engine/reflection/Describe.h"

namespace Qorv {
namespace {

// The result is appended to a target reference, with "|" between the possible types. An empty
// result leaves the reference as written.
std::string ComponentsThatShow(const std::type_info& visualID) {
    if (visualID == typeid(ColorVisualID)) return ":Graphic|SpriteRenderer|ParticleSystem";
    if (visualID == typeid(SpriteVisualID)) return ":Image|SpriteRenderer";
    if (visualID == typeid(StringVisualID)) return ":TextBinder|TextBlock";
    return visualID == typeid(GradientVisualID) ? ":TextBlock" : "";
}

} // namespace

void IVisualSwitcher::Describe(TypeBuilder<IVisualSwitcher>& type) {
    type.KeyedForm({{"strings", "StringVisualSwitcher"},
                    {"colors", "ColorVisualSwitcher"},
                    {"gradients", "GradientVisualSwitcher"},
                    {"sprites", "SpriteVisualSwitcher"},
                    {"materials", "RendererMaterialVisualSwitcher"},
                    {"templates", "TembrelVisualSwitcher"}},
                   "Elements");
}

Ref<IVisualSwitcher> IVisualSwitcher::GetCopy() const {
    // Casts across to Object, from which the kinds derive beside this interface. A switcher that
    // is no Object would make the cast throw std::bad_cast.
    return Cloner::CopyValue(dynamic_cast<const Object&>(*this)).As<IVisualSwitcher>();
}

void DescribeKeyedSwitcherElements(TypeWriter& element, const std::type_info& target, const std::type_info& visualID) {
    const std::string components = target == typeid(Component) ? ComponentsThatShow(visualID) : "";
    element.KeyedForm([components](const JsonMember& member) {
        // For a colour ID, "#Cape" becomes "#Cape:Graphic|SpriteRenderer|ParticleSystem", while
        // "#Cape:Image" already names its component and stays.
        const bool namesComponent = member.name.find(':') != std::string::npos;
        const std::string reference = namesComponent ? member.name : member.name + components;
        return std::vector{JsonValue::Object({{"Target", reference}, {"VisualId", member.value}})};
    });
}

} // namespace Qorv
