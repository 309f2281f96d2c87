// The briefer ways to write a class in asset files. Each is a function from what the file says to the full form, which
// the FieldReader then reads like any other.

#include "engine/base/Format.h"
#include "engine/base/Strings.h"
#include "engine/json/JsonValue.h"
#include "engine/reflection/TypeWriter.h"

namespace Engine {

void TypeWriter::ShortForm(Type::ValueExpander expand) {
    type_.shortForm_ = std::move(expand);
}

void TypeWriter::ShortForm(std::string field) {
    ShortForm([=](const JsonValue& json) { return json.IsString() ? JsonValue::Object({{field, json}}) : json; });
}

void TypeWriter::KeyedForm(Type::MemberExpander expand) {
    type_.keyedForm_ = std::move(expand);
}

void TypeWriter::KeyedForm(std::string keyField, std::string valueField) {
    KeyedForm([=](const JsonMember& member) {
        return std::vector{JsonValue::Object({{keyField, member.name}, {valueField, member.value}})};
    });
}

void TypeWriter::KeyedForm(std::vector<ClassKey> classes, std::string valueField) {
    KeyedForm([=](const JsonMember& member) {
        std::vector<std::string_view> keys;
        for (const auto& [key, name] : classes) {
            if (key == member.name)
                return std::vector{JsonValue::Object({{"$type", name}, {valueField, member.value}})};
            keys.push_back(key);
        }
        throw InvalidDataException(Format("Expected one of {0}.", Strings::Join(", ", keys)));
    });
}

} // namespace Engine
