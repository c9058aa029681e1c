#pragma once

#include <string>

#include "runtime/controls/Layout.h"

namespace rt {

class Button;
class Label;

/// A web page inside the application. Event "complete" when it can be shown.
///
/// The desktop has no page to embed: the view holds the address and a button that opens it in the system's browser.
class WebView : public LayoutGroup {
public:
    /// Https only.
    void load(const std::string& url);
    const std::string& url() const { return url_; }

    Label& address() { return *address_; }
    Button& openButton() { return *open_; }

protected:
    void made() override;

private:
    std::string url_;
    Ref<Label> address_;
    Ref<Button> open_;
};

} // namespace rt
