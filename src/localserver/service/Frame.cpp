/*
 * Turns a message into its bytes when first asked and keeps them: the packed length, the head, a
 * zero, then the body's deflated JSON.
 */
#include "localserver/service/Frame.h"

#include "runtime/data/Json.h"
#include "runtime/data/Zlib.h"
#include "runtime/net/TcpSocket.h"

namespace server {

const std::string& Frame::bytes() const
{
    if (bytes_.empty()) {
        const std::string packed = rt::zlib::deflate(rt::json::write(body_));
        rt::appendInt(bytes_, static_cast<std::int32_t>(packed.size()));
        rt::appendInt(bytes_, head_);
        rt::appendInt(bytes_, 0);
        bytes_ += packed;
    }
    return bytes_;
}

} // namespace server
