#pragma once
// An asset in GlobalData that has this interface adds its converter to every save serializer.

#include <memory>

namespace Engine {
class JsonConverter;
}

namespace Qorv {

class IConverterProvider {
public:
    virtual ~IConverterProvider() = default;
    virtual std::shared_ptr<Engine::JsonConverter> GetConverter() = 0;
};

} // namespace Qorv
