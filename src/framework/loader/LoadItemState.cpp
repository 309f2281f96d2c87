/*
 * Maps a load state to a tagged letter and to a colour; neither switch has a default, so a
 * compiler can warn of a state left out, and a value outside the enum ends as X or as transparent
 * black.
 */
#include "framework/loader/LoadItemState.h"

#include "framework/utils/logging/HT.h"

namespace Qorv::LoadItemStateExtensions {

std::string GetColoredShortString(LoadItemState state) {
    switch (state) {
    case LoadItemState::Undefined: return HT::Blue("U");
    case LoadItemState::Pending: return HT::Red("P");
    case LoadItemState::Loading: return HT::Yellow("L");
    case LoadItemState::Completed: return HT::Lime("C");
    }
    return "X";
}

Color GetColor(LoadItemState state) {
    switch (state) {
    case LoadItemState::Undefined: return {0.05f, 0.75f, 0.9f, 1};
    case LoadItemState::Pending: return {0.9f, 0.45f, 0.05f, 1};
    case LoadItemState::Loading: return {1, 1, 0, 1};
    case LoadItemState::Completed: return {0.29f, 0.9f, 0.05f, 1};
    }
    return {0, 0, 0, 0};
}

} // namespace Qorv::LoadItemStateExtensions
