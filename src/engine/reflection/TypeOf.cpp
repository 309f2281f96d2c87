/*
 * Compiles the Types of common leaves and containers in one place. The specializations state their
 * TypeKind outright, where the general template would choose by shape and, for example, take bool
 * for an integer. The explicit instantiations after them emit the code that the header's extern
 * declarations keep other translation units from instantiating for themselves.
 */
#include "engine/json/JsonValue.h"
#include "engine/reflection/Describe.h"

namespace Engine {
namespace {

// Kind is a template argument so that the lambda captures nothing and still converts to the plain
// function pointer that Build takes.
template <class T, TypeKind Kind> const Type& LeafType() {
    static const Type& type =
        TypeWriter::Build(typeid(T), [](Type& leaf) { Shapes::DescribeLeaf<T>(TypeWriter(leaf), Kind); });
    return type;
}

} // namespace

// clang-format off
template <> const Type& TypeOf<bool>() { return LeafType<bool, TypeKind::Bool>(); }
template <> const Type& TypeOf<float>() { return LeafType<float, TypeKind::Float>(); }
template <> const Type& TypeOf<double>() { return LeafType<double, TypeKind::Double>(); }
template <> const Type& TypeOf<std::string>() { return LeafType<std::string, TypeKind::String>(); }
template <> const Type& TypeOf<JsonValue>() { return LeafType<JsonValue, TypeKind::Json>(); }
template <> const Type& TypeOf<Any>() { return LeafType<Any, TypeKind::Any>(); }
// clang-format on

template const Type& TypeOf<int>();
template const Type& TypeOf<std::int64_t>();
template const Type& TypeOf<std::optional<std::string>>();
template const Type& TypeOf<std::vector<int>>();
template const Type& TypeOf<std::vector<float>>();
template const Type& TypeOf<std::vector<std::string>>();

} // namespace Engine
