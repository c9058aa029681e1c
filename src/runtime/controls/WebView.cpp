/*
 * Shows an address with a button that hands it to the system's browser.
 */
#include "runtime/controls/WebView.h"

#include "runtime/controls/Button.h"
#include "runtime/controls/Label.h"
#include "runtime/core/Loop.h"
#include "runtime/device/Device.h"

namespace rt {

void WebView::made()
{
    LayoutGroup::made();
    Layout column = Layout::vertical(30, Align::Center);
    column.vAlign = VAlign::Middle;
    setLayout(column);
    address_ = addNew<Label>();
    address_->setWordWrap(true);
    open_ = addNew<Button>();
    open_->onTriggered(this, [this](Event&) { Device::get().openBrowser(url_); });
}

void WebView::load(const std::string& url)
{
    // Any other address is ignored: the old one stays and no "complete" follows.
    if (!url.starts_with("https://"))
        return;
    url_ = url;
    address_->setText(url);
    // Sent from the loop, so a listener added right after load() still hears it.
    Loop::get().after(0, this, [this] { dispatchWith("complete"); });
}

} // namespace rt
