/*
 * Stores what a description says in a Type and puts the fields in order at the end. The Make
 * functions set the kind together with the access that it needs, AddBase and AddInterface take
 * over what ancestors have, and AddField marks a member as the class's own until Finish has sorted
 * it. A base must be finished before it is added, because its two field lists are copied as they
 * stand.
 */
#include "engine/reflection/TypeWriter.h"

#include <algorithm>

namespace Engine {

void TypeWriter::MakeLeaf(TypeKind kind) {
    type_.kind_ = kind;
}

void TypeWriter::MakeInteger(TypeKind kind, std::size_t size, bool isUnsigned) {
    type_.kind_ = kind;
    type_.integerSize_ = size;
    type_.isUnsigned_ = isUnsigned;
}

void TypeWriter::MakeContainer(TypeKind kind, TypeGetter key, TypeGetter element, const Type::ContainerAccess& access) {
    type_.kind_ = kind;
    type_.key_ = key;
    type_.element_ = element;
    type_.container_ = access;
}

void TypeWriter::MakeReference(TypeGetter target, const Type::ReferenceAccess& access) {
    type_.kind_ = TypeKind::Reference;
    type_.element_ = target;
    type_.reference_ = access;
}

void TypeWriter::MakeWrapper(Field& wrapped) {
    type_.kind_ = TypeKind::Wrapper;
    type_.wrapped_ = wrapped;
}

void TypeWriter::MakeConverted(std::function<void(void*, const JsonValue&)> read,
                               std::function<void(const void*, JsonValue&)> write) {
    type_.kind_ = TypeKind::Converted;
    type_.fromJson_ = std::move(read);
    type_.toJson_ = std::move(write);
}

void TypeWriter::AddBase(const Type& base, std::ptrdiff_t offset) {
    // Adding a base a second time would list its members twice.
    if (std::ranges::count(type_.lineage_, &base) > 0) return;
    // Only the first base becomes base_; later ones still contribute their members.
    if (!type_.base_) type_.base_ = &base;
    AddInterface(base);
    // Offsets in the base count from the start of the base. Adding its place in this class makes
    // them count from here: with the base at 32, a field at 8 moves to 40. The shifts add up over
    // several levels of inheritance.
    const auto inherit = [&](Field field) {
        field.offset_ += offset;
        field.classOffset_ += offset;
        return field;
    };
    for (const auto& field : base.fields_)
        type_.fields_.push_back(inherit(field));
    for (const auto& field : base.savedFields_)
        type_.savedFields_.push_back(inherit(field));
    for (const auto& method : base.methods_)
        type_.methods_.emplace_back(method).classOffset += offset;
    for (const auto& hook : base.hooks_)
        type_.hooks_.emplace_back(hook).classOffset += offset;
    type_.companions_.insert(type_.companions_.end(), base.companions_.begin(), base.companions_.end());
    // A limit from the base replaces the present one, so the last base that has one decides. The
    // order and the two forms are taken over only where none is set yet, and an order of 0 counts
    // as not set.
    if (base.atMostOneOf_) type_.atMostOneOf_ = base.atMostOneOf_;
    if (type_.executionOrder_ == 0) type_.executionOrder_ = base.executionOrder_;
    if (!type_.shortForm_) type_.shortForm_ = base.shortForm_;
    if (!type_.keyedForm_) type_.keyedForm_ = base.keyedForm_;
    // A class derived from a wrapper is itself a wrapper around the same field, at its shifted
    // place.
    if (base.wrapped_) {
        type_.kind_ = TypeKind::Wrapper;
        type_.wrapped_ = inherit(*base.wrapped_);
    }
}

// Extends the lineage only and brings no members. Two interfaces may share an ancestor, which must
// be listed once.
void TypeWriter::AddInterface(const Type& interface) {
    for (const auto* ancestor : interface.lineage_)
        if (std::ranges::count(type_.lineage_, ancestor) == 0) type_.lineage_.push_back(ancestor);
}

Field& TypeWriter::AddField(std::string_view name, TypeGetter type, std::ptrdiff_t offset) {
    auto& field = type_.fields_.emplace_back();
    field.name_ = name;
    field.type_ = type;
    field.offset_ = offset;
    field.isOwn_ = true;
    return field;
}

Field& TypeWriter::AddProperty(std::string_view name, TypeGetter type, const PropertyAccess* owned) {
    // The offset of 0 is a filler, since the value is reached through the access object, which the
    // field now owns.
    auto& field = AddField(name, type, 0);
    field.property_.reset(owned);
    return field;
}

// While a description runs, all its members stand among the asset fields, since a later call may still mark one as
// saved. Here they are sorted into the two lists.
void TypeWriter::Finish() {
    // A description may add a base after its own fields, so the inherited ones are moved to the
    // front here. Each group keeps its order.
    std::ranges::stable_partition(type_.fields_, [](const Field& field) { return !field.isOwn_; });
    // The class's own fields come after all inherited ones, of which the saved ones stand in the second list.
    int position = 0;
    // If the highest inherited position is 4, the class's own fields start at 5.
    for (const auto* list : {&type_.fields_, &type_.savedFields_})
        for (const auto& field : *list)
            position = std::max(position, field.position_ + 1);
    for (auto& field : type_.fields_) {
        // Clearing the mark matters for derived classes: AddBase copies these fields, and they
        // must count as inherited there.
        if (!std::exchange(field.isOwn_, false)) continue;
        field.position_ = position++;
        if (!field.saving_.name.empty()) type_.savedFields_.push_back(field);
    }
    // A member without an asset name exists only in saves. It can be dropped from this list only
    // now that the loop has copied it to the other.
    std::erase_if(type_.fields_, [](const Field& field) { return field.name_.empty(); });
}

} // namespace Engine
