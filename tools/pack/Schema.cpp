#include "Schema.h"

#include <cctype>
#include <stdexcept>

#include "Source.h"

namespace {

CellType typeNamed(const std::string& name)
{
    if (name == "int")
        return CellType::Int;
    if (name == "real")
        return CellType::Real;
    if (name == "text")
        return CellType::Text;
    if (name == "key")
        return CellType::Key;
    if (name == "list")
        return CellType::List;
    throw std::runtime_error("unknown type " + name);
}

/// "num1..21:text,desc1..21:key" gives num1, desc1, num2, desc2 and so on.
void addColumns(TableShape& table, const std::string& families)
{
    std::vector<std::vector<std::string>> names;
    std::vector<CellType> types;
    for (const std::string& family : source::split(families, ",")) {
        const std::size_t colon = family.find(':');
        if (colon == family.npos)
            throw std::runtime_error("no type for " + family);
        names.push_back(familyMembers(family.substr(0, colon)));
        types.push_back(typeNamed(family.substr(colon + 1)));
    }
    for (std::size_t member = 0; member < names[0].size(); ++member)
        for (std::size_t family = 0; family < names.size(); ++family)
            table.columns.push_back({names[family].at(member), types[family]});
}

} // namespace

int TableShape::indexOf(const std::string& column) const
{
    for (std::size_t i = 0; i < columns.size(); ++i)
        if (columns[i].name == column)
            return static_cast<int>(i);
    return -1;
}

std::vector<std::string> familyMembers(const std::string& name)
{
    const std::size_t dots = name.find("..");
    if (dots == name.npos)
        return {name};
    std::size_t digits = dots;
    while (digits > 0 && std::isdigit(static_cast<unsigned char>(name[digits - 1])))
        --digits;
    const std::string stem = name.substr(0, digits);
    std::vector<std::string> members;
    for (int i = std::stoi(name.substr(digits, dots - digits)); i <= std::stoi(name.substr(dots + 2)); ++i)
        members.push_back(stem + std::to_string(i));
    return members;
}

std::vector<TableShape> readSchema(const std::string& path)
{
    std::vector<TableShape> tables;
    source::eachLine(path, [&](std::string_view line) {
        const std::vector<std::string> parts = source::words(line);
        if (parts[0].find(':') == std::string::npos) {
            const bool sparse = parts[0].back() == '*';
            tables.push_back({parts[0].substr(0, parts[0].size() - sparse), sparse, {}});
            return;
        }
        for (const std::string& families : parts)
            addColumns(tables.back(), families);
    });
    return tables;
}
