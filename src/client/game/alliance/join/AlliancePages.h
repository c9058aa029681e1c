#pragma once

#include <functional>

#include "client/Using.h"
#include "client/game/alliance/join/AllianceRow.h"
#include "runtime/controls/Layout.h"

namespace rt {
class Label;
class List;
class TextInput;
} // namespace rt

namespace game {

class PageBar;

/// The server's list of alliances, in pages, and searched by name. It asks for the first page as it is first shown.
class AlliancePages : public LayoutGroup {
public:
    static constexpr int MAX_PAGE_SIZE = 10;

    using Row = std::function<Ref<AllianceRow>(const Value& alliance)>;
    AlliancePages(double height, Row row) : height_(height), row_(std::move(row)) {}

protected:
    void initialize() override;

private:
    void createSearch();
    void search();
    void clearSearch();
    void askPage(int page);
    void showAlliances(const Value& data);

    const double height_;
    const Row row_;
    Ref<TextInput> name_;
    Ref<List> list_;
    Ref<Label> none_;
    Ref<PageBar> pages_;
};

} // namespace game
