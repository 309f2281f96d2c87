#include "engine/app/HeadStart.h"

#include "engine/assets/AssetCatalog.h"
#include "engine/base/Finally.h"
#include "engine/base/Logger.h"
#include "engine/reflection/Type.h"
#include "engine/text/Typefaces.h"

#include <locale.h>

namespace Engine {
namespace {

void Prepare() {
    // The video system switches the process to the player's locale for a moment, which may have decimal commas.
    const locale_t plain = newlocale(LC_ALL_MASK, "C", nullptr);
    const locale_t usual = uselocale(plain);
    const Finally restore([&] { freelocale(uselocale(usual)); });

    Type::Find("Camera"); // The first look-up by name describes them all.
    Typefaces::For(U'0');
    AssetCatalog::ReadAhead();
}

} // namespace

HeadStart::HeadStart() : worker_([] { Logger::Guard(Prepare); }) {}

} // namespace Engine
