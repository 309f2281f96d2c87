#pragma once
// Notes for authoring tools, which a class keeps as static members. The running game never reads them.

#include "engine/Engine.h"
#include "engine/reflection/Enum.h"

namespace Qorv {

// What an asset reference may point to.
struct AssetReferenceTypeConstraintAttribute {
    std::string Type;
};

// The field from which an asset reference takes its value when old data is brought up to date.
struct MigrateAssetReferenceFromAttribute {
    std::string SourceFieldName;
};

// The same, for a field that held a path.
struct MigrateAssetReferenceFromPathStringAttribute {
    std::string PathSourceFieldName;
};

class IHasCustomAddressablesMigrationMethod {
public:
    virtual ~IHasCustomAddressablesMigrationMethod() = default;
};

enum class EditorIconsBundle { Hesk, Custom, FontAwesome };

// Where a tool lists a global asset.
struct DynamicManagementGlobalObjectAttribute {
    DynamicManagementGlobalObjectAttribute(std::string panelPath, std::string iconName, int priority)
        : DynamicManagementGlobalObjectAttribute(panelPath, std::nullopt, iconName, priority) {}
    DynamicManagementGlobalObjectAttribute(std::string panelPath, std::optional<EditorIconsBundle> bundle,
                                           std::string iconName, int priority)
        : IconBundle(bundle), IconName(std::move(iconName)), PanelPath(std::move(panelPath)), Priority(priority) {}
    // For the tool's own enumeration of that bundle's icons.
    template <class IconType>
        requires std::is_enum_v<IconType>
    DynamicManagementGlobalObjectAttribute(std::string panelPath, IconType icon, int priority)
        : DynamicManagementGlobalObjectAttribute(panelPath, EditorIconsBundle::FontAwesome, ToText(icon), priority) {}

    std::optional<EditorIconsBundle> IconBundle;
    std::string IconName;
    std::string PanelPath;
    int Priority;
};

struct ShowOpenInManagementAttribute {
    std::optional<std::string> ShowIf;
};

template <class T> struct GameFactoryReferenceField {
    static void Describe(TypeBuilder<GameFactoryReferenceField>& type) {
        type.Field("Value", &GameFactoryReferenceField::Value);
    }

    T Value{};
};

} // namespace Qorv
