#pragma once
// Which of a serializer's converters stands for a type. A save asks this for each of thousands of values, and some
// forty converters are in the list, so one operation remembers the answers.

#include <memory>
#include <unordered_map>
#include <vector>

namespace Engine {

class JsonConverter;
class Type;

class ConverterChoice {
public:
    explicit ConverterChoice(const std::vector<std::shared_ptr<JsonConverter>>& converters) : converters_(converters) {}

    JsonConverter* For(const Type& type);

private:
    const std::vector<std::shared_ptr<JsonConverter>>& converters_;
    std::unordered_map<const Type*, std::shared_ptr<JsonConverter>> chosen_;
};

} // namespace Engine
