/*
 * Gives property names their numbers and keeps the lists of shaders and enabled keywords, all
 * shared by the whole process. Shaders enter their list when constructed, and Find searches it by
 * name.
 */
#include "engine/graphics/Shader.h"

#include "engine/base/Exceptions.h"

#include <algorithm>
#include <deque>
#include <set>

namespace Engine {
namespace {

// Functions, because shaders and property names are static objects of other files.
std::deque<std::string>& PropertyNames() {
    // A deque does not move its strings when it grows, so references from Name() stay valid.
    static std::deque<std::string> names;
    return names;
}

std::vector<const Shader*>& AllShaders() {
    static std::vector<const Shader*> shaders;
    return shaders;
}

std::set<std::string, std::less<>> enabledKeywords;

} // namespace

PropertyId::PropertyId(std::string_view name) {
    std::deque<std::string>& names = PropertyNames();
    // An unknown name yields the list's size, which is the index it gets when appended; a known
    // one yields its old number.
    index_ = int(std::find(names.begin(), names.end(), name) - names.begin());
    if (index_ == int(names.size())) names.emplace_back(name);
}

const std::string& PropertyId::Name() const {
    return PropertyNames()[index_];
}

Shader::Shader(Definition definition) : definition_(std::move(definition)) {
    if (Properties().size() > ShaderValues().size())
        throw ArgumentException("The shader " + Name() + " has too many properties.");
    // Comes after the check, so a refused shader is never listed. Of two with the same name, Find
    // returns the first.
    AllShaders().push_back(this);
}

const Shader* Shader::Find(std::string_view name) {
    for (const Shader* shader : AllShaders()) {
        if (shader->Name() == name) return shader;
    }
    return nullptr;
}

bool Shader::Keyword(std::string_view name) {
    return enabledKeywords.contains(name);
}

void Shader::Keyword(std::string_view name, bool enabled) {
    if (enabled)
        enabledKeywords.emplace(name);
    else
        enabledKeywords.erase(std::string(name));
}

const Shader& Shader::Resolve(ShaderValues& values) const {
    return definition_.resolve ? definition_.resolve(values) : *this;
}

} // namespace Engine
