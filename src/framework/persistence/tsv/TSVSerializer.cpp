/*
 * Turns lists of reflected records into tab-separated text and back. Both directions first collect
 * the columns of the record type, then resolve a row of headers to one field per column, and then
 * go through the records row by row. The fields are found on the list's declared element type, so
 * FieldIn looks each one up again on the record's own type before its memory is touched.
 */
#include "framework/persistence/tsv/TSVSerializer.h"

#include "engine/base/Strings.h"

namespace Qorv::TSVSerializer {
namespace {

enum class ColumnNames { ExplicitOnly, AlsoFallback };

// Two lists in step: names[i] is the column of fields[i], so an entry is added to both or to
// neither. Names must be unique because Find stops at the first match and would never reach a
// second one.
struct Columns {
    std::vector<std::string> names;
    std::vector<const Field*> fields;

    void Add(std::string_view name, const Field& field) {
        if (Find(name)) throw ArgumentException(Format("Two members have the column name '{0}'.", name));
        names.emplace_back(name);
        fields.push_back(&field);
    }
    const Field* Find(std::string_view name) const {
        const auto found = std::ranges::find(names, name);
        return found == names.end() ? nullptr : fields[found - names.begin()];
    }
};

Columns GetColumnNamesMapping(const Type& recordType, ColumnNames allowed) {
    std::vector<const Field*> fields;
    for (const Field& field : recordType.SavedFields())
        fields.push_back(&field);
    // Members with a saved name are left to the loop above, so none is listed twice, which Add
    // would refuse.
    for (const Field& field : recordType.Fields())
        if (allowed == ColumnNames::AlsoFallback && field.Saving().name.empty()) fields.push_back(&field);
    // The loops put saved members before the others; sorting by position mixes them again. For the
    // test's Recruit, Name, Speed, Paid, isRanged becomes Name, isRanged, Speed, Paid.
    std::ranges::stable_sort(fields, {}, &Field::Position);

    Columns columns;
    for (const Field* field : fields)
        columns.Add(field->Saving().name.empty() ? field->Name() : field->Saving().name, *field);
    return columns;
}

// Null for a header that no member has.
std::vector<const Field*> HeadersToFields(const std::vector<std::string>& headers, const Columns& columns) {
    std::vector<const Field*> fields;
    for (const std::string& header : headers)
        fields.push_back(columns.Find(header));
    // One known header is enough. The others stay null in the list, so that its indexes still
    // match the cells of a row.
    if (std::ranges::none_of(fields, std::identity()))
        throw FormatException("No matching headers found! Expected headers:\n\n" + Strings::Join("\n", columns.names));
    return fields;
}

// The fields of a derived class begin with those of its base, but may lie elsewhere in the object.
const Field& FieldIn(const Object& record, const Field& declared) {
    const Type& type = Type::Of(record);
    return *(declared.Saving().name.empty() ? type.FindField(declared.Name())
                                            : type.FindSavedField(declared.Saving().name));
}

// The value's own text: "2" and "True", where JSON has "2.0" and "true".
std::string CellText(const Type& type, const void* value) {
    if (type.Kind() == TypeKind::Bool) return ToText(*static_cast<const bool*>(value));
    if (type.Kind() == TypeKind::Float) return ToText(*static_cast<const float*>(value));
    if (type.Kind() == TypeKind::Double) return ToText(*static_cast<const double*>(value));
    return type.ToText(value);
}

std::string WriteRow(const Object& record, const std::vector<const Field*>& fields) {
    std::vector<std::string> cells;
    for (const Field* field : fields)
        FieldIn(record, *field).Read(AddressOf(record), [&](const void* value) {
            cells.push_back(CellText(field->ValueType(), value));
        });
    return Strings::Join("\t", cells);
}

void ReadRow(const std::string& line, const std::vector<const Field*>& fields, Object& record) {
    const std::vector<std::string> cells = Strings::Split(line, "\t");
    // Stops at the shorter of the two: cells beyond the headers are dropped, and members whose
    // cells are missing keep the values they had.
    for (std::size_t column = 0; column < std::min(cells.size(), fields.size()); ++column) {
        if (!fields[column]) continue;
        const Type& type = fields[column]->ValueType();
        // Spreadsheets write TRUE.
        const std::string cell = type.Kind() == TypeKind::Bool ? Strings::ToLower(cells[column]) : cells[column];
        FieldIn(record, *fields[column]).Edit(AddressOf(record), [&](void* value) { type.FromText(value, cell); });
    }
}

} // namespace

std::string Serialize(const Type& listType, const void* records) {
    const Type& reference = listType.Element();
    const Columns columns = GetColumnNamesMapping(reference.Element(), ColumnNames::ExplicitOnly);
    // The names are looked up in the columns they came from, so all are found. Only a type without
    // any saved member throws here, since its list is empty.
    const std::vector<const Field*> fields = HeadersToFields(columns.names, columns);
    std::string text = Strings::Join("\t", columns.names) + "\n";
    for (std::size_t row = 0; row < listType.Size(records); ++row)
        text += WriteRow(*Ref(reference.GetObject(listType.At(records, row))), fields) + "\n";
    return text;
}

void Populate(std::string_view text, const Type& listType, void* records, FunctionRef<Ref<Object>()> createNewElement) {
    if (Strings::IsBlank(text)) throw ArgumentException("Input cannot be empty!");
    // The pair has to be replaced first. If "\r" went first, "\r\n" would become two line breaks,
    // and the empty line between them would end the data right after the headers.
    const auto lines = Strings::Split(Strings::Replace(Strings::Replace(text, "\r\n", "\n"), "\r", "\n"), "\n");
    const Type& reference = listType.Element();
    const Columns columns = GetColumnNamesMapping(reference.Element(), ColumnNames::AlsoFallback);
    const std::vector<const Field*> fields = HeadersToFields(Strings::Split(lines.front(), "\t"), columns);

    std::size_t row = 0;
    // A line break at the end of the text leaves an empty last line after the split, which stops
    // the loop and so adds no record.
    for (auto line = lines.begin() + 1; line != lines.end() && !line->empty(); ++line, ++row) {
        void* place = row < listType.Size(records) ? listType.At(records, row) : listType.Append(records);
        // Only an empty place calls the factory. A record that is already there is changed itself,
        // so others who hold it see the new values.
        if (!reference.GetObject(place)) reference.SetObject(place, &*createNewElement());
        ReadRow(*line, fields, *reference.GetObject(place));
    }
    // Cuts off records beyond the last row read: four records and two rows leave two. If a row
    // throws, this isn't reached and the later records stay in the list.
    listType.Resize(records, row);
}

} // namespace Qorv::TSVSerializer
