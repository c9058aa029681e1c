#pragma once

#include <optional>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

namespace rt {

/// An element of an XML document, with its children in order. A missing child or attribute is empty.
class Xml {
public:
    static std::optional<Xml> parse(std::string_view text);
    explicit Xml(std::string name = {}) : name_(std::move(name)) {}

    const std::string& name() const { return name_; }
    const std::string& text() const { return text_; }
    const std::vector<Xml>& children() const { return children_; }
    /// The first child of that name; an empty element where there is none.
    const Xml& child(std::string_view name) const;
    std::vector<const Xml*> childrenNamed(std::string_view name) const;
    const std::string& attribute(std::string_view name) const;
    explicit operator bool() const { return !name_.empty(); }

    void setText(std::string text) { text_ = std::move(text); }
    void setAttribute(std::string_view name, std::string value);
    Xml& add(Xml child);
    /// The document as UTF-8, with its declaration.
    std::string write() const;

private:
    std::string name_;
    std::string text_;
    std::vector<std::pair<std::string, std::string>> attributes_;
    std::vector<Xml> children_;
};

} // namespace rt
