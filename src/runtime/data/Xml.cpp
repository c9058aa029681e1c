/*
 * Turns XML text into a tree of Xml elements and prints such a tree again, with pugixml doing the
 * reading and writing. Parsing copies names, attributes and text out of the pugixml document, so
 * the tree doesn't depend on it afterwards. An element holds its text as one string beside its
 * children, so where the text stood between child elements is not kept. Lookups hand out
 * references and pointers into the tree, which stay good only while the elements behind them stay
 * in place.
 */
#include "runtime/data/Xml.h"

#include <algorithm>
#include <sstream>

#include <pugixml.hpp>

namespace rt {

namespace {

constexpr int kMaxDepth = 256;

/// False where the elements nest too deeply.
bool readElement(const pugi::xml_node& node, Xml& element, int depth)
{
    // Bounds the recursion, and so the stack. The root has depth 0, so 257 nested levels pass and
    // one more makes the whole parse fail.
    if (depth > kMaxDepth)
        return false;
    for (const auto& attribute : node.attributes())
        element.setAttribute(attribute.name(), attribute.value());
    std::string text;
    // Pieces of text around a child are joined: "a", a child, then "c" gives the text "ac".
    for (const auto& child : node.children()) {
        if (child.type() == pugi::node_pcdata || child.type() == pugi::node_cdata)
            text += child.value();
        else if (child.type() == pugi::node_element && !readElement(child, element.add(Xml(child.name())), depth + 1))
            return false;
    }
    element.setText(std::move(text));
    return true;
}

} // namespace

std::optional<Xml> Xml::parse(std::string_view text)
{
    // The parser knows no entities but the five of XML itself: nothing outside the text is read.
    pugi::xml_document document;
    if (!document.load_buffer(text.data(), text.size()) || !document.document_element())
        return std::nullopt;
    Xml root(document.document_element().name());
    if (!readElement(document.document_element(), root, 0))
        return std::nullopt;
    return root;
}

const Xml& Xml::child(std::string_view name) const
{
    // One empty element serves every miss, so chained calls on a missing child go on giving empty
    // results.
    static const Xml none;
    const auto found = std::find_if(children_.begin(), children_.end(), [&](const Xml& c) { return c.name_ == name; });
    return found == children_.end() ? none : *found;
}

std::vector<const Xml*> Xml::childrenNamed(std::string_view name) const
{
    std::vector<const Xml*> found;
    for (const Xml& child : children_) {
        if (child.name_ == name)
            found.push_back(&child);
    }
    return found;
}

const std::string& Xml::attribute(std::string_view name) const
{
    static const std::string none;
    const auto found = std::find_if(attributes_.begin(), attributes_.end(), [&](const auto& a) { return a.first == name; });
    return found == attributes_.end() ? none : found->second;
}

void Xml::setAttribute(std::string_view name, std::string value)
{
    // A name is kept once, at its first place; a later value replaces the earlier one.
    for (auto& attribute : attributes_) {
        if (attribute.first == name) {
            attribute.second = std::move(value);
            return;
        }
    }
    attributes_.emplace_back(name, std::move(value));
}

Xml& Xml::add(Xml child)
{
    children_.push_back(std::move(child));
    // Good until the next add to the same parent, which may move the children.
    return children_.back();
}

std::string Xml::write() const
{
    struct Writer {
        void operator()(const Xml& element, pugi::xml_node node) const
        {
            for (const auto& [name, value] : element.attributes_)
                node.append_attribute(name.c_str()).set_value(value.c_str());
            if (!element.text_.empty())
                node.append_child(pugi::node_pcdata).set_value(element.text_.c_str());
            for (const Xml& child : element.children_)
                (*this)(child, node.append_child(child.name_.c_str()));
        }
    };
    pugi::xml_document document;
    auto declaration = document.append_child(pugi::node_declaration);
    declaration.append_attribute("version").set_value("1.0");
    declaration.append_attribute("encoding").set_value("utf-8");
    Writer()(*this, document.append_child(name_.c_str()));
    std::ostringstream out;
    document.save(out, "\t", pugi::format_default, pugi::encoding_utf8);
    return out.str();
}

} // namespace rt
