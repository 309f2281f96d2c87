/*
 * Stores every attached attribute in one list and answers each search by walking it. On is the
 * core: it matches class, member name and exact attribute type, and the searches for classes and
 * methods ask it about each candidate. The pointers it returns lead into that list, so a later
 * Attach can invalidate them.
 */
#include "framework/utils/runtime/Attributes.h"

namespace Qorv::Attributes {
namespace {

// The class is named by function, since its description may not run before the program has started.
struct Attachment {
    TypeGetter type;
    std::string_view member;
    std::any attribute;
};

// Built on first use, so attributes can be attached during static initialisation, whichever source
// file comes first.
std::vector<Attachment>& Attachments() {
    static std::vector<Attachment> attachments;
    return attachments;
}

bool IsMethod(MemberInfo member) {
    return member.type->FindMethod(member.name, std::numeric_limits<std::size_t>::max());
}

} // namespace

bool Attach(TypeGetter type, std::string_view member, std::any attribute) {
    Attachments().push_back({type, member, std::move(attribute)});
    return true;
}

std::vector<const std::any*> On(MemberInfo member, const std::type_info& attribute, bool inherit) {
    std::vector<const std::any*> found;
    for (const Type* level = member.type; level; level = inherit ? level->Base() : nullptr)
        for (const Attachment& attached : Attachments())
            if (attached.attribute.type() == attribute && attached.member == member.name && &attached.type() == level)
                found.push_back(&attached.attribute);
    return found;
}

TypeList TypesWith(const std::type_info& attribute, bool inherit) {
    TypeList types = ReflectionHelper::CustomTypes();
    std::erase_if(types, [&](const Type* type) { return On(*type, attribute, inherit).empty(); });
    return types;
}

std::vector<MemberInfo> MethodsWith(const std::type_info& attribute, bool inherit) {
    std::vector<MemberInfo> methods;
    for (const Type* type : ReflectionHelper::CustomTypes()) {
        for (const Attachment& attached : Attachments()) {
            // Pairs every class with every attached name, not just with the class that was named.
            // That is how a derived class shows up with an inherited method. Names attached more
            // than once would repeat, hence the count.
            const MemberInfo member(*type, attached.member);
            const bool carriesIt = IsMethod(member) && !On(member, attribute, inherit).empty();
            if (carriesIt && std::ranges::count(methods, member) == 0) methods.push_back(member);
        }
    }
    return methods;
}

} // namespace Qorv::Attributes
