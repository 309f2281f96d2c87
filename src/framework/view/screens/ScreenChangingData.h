#pragma once
// From which screen to which a change leads. Without an old screen, its two names are empty.

#include "framework/view/screens/IScreenDefinition.h"

namespace Qorv {

class ScreenChangingData {
public:
    ScreenChangingData(Ref<IScreenDefinition> newScreen, Ref<IScreenDefinition> oldScreen)
        : oldScreen_(std::move(oldScreen)), newScreen_(std::move(newScreen)) {}

    std::string NewScreenID() const { return newScreen_->ID(); }
    std::string NewBaseSceneID() const { return newScreen_->GetSceneAssetName(); }
    std::string OldScreenID() const { return oldScreen_ ? oldScreen_->ID() : ""; }
    std::string OldBaseSceneID() const { return oldScreen_ ? oldScreen_->GetSceneAssetName() : ""; }

private:
    Ref<IScreenDefinition> oldScreen_;
    Ref<IScreenDefinition> newScreen_;
};

} // namespace Qorv
