#pragma once

#include "runtime/controls/Screen.h"
#include "runtime/controls/StyleNames.h"

namespace rt {

/// A box with a title above scrolling content. Its header is `style::kPanelHeader`.
class Panel : public PanelScreen {
protected:
    Ref<Header> createHeaderFactory() override
    {
        auto header = make<Header>();
        header->addStyleName(style::kPanelHeader);
        return header;
    }
};

} // namespace rt
