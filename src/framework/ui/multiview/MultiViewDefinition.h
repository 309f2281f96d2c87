#pragma once
// The states of a panel that changes between several looks, such as its tabs. A state is an asset, so any number of
// components can name it.

#include "framework/data/values/ScriptableID.h"

namespace Qorv {

class MultiViewStateID : public ScriptableID {};

class MultiViewDefinition : public ScriptableIDCollection<MultiViewStateID> {};

} // namespace Qorv
