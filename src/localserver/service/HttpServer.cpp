/*
 * Answers HTTP/1.1 requests over TCP, one at a time for each peer. Whenever `onData` or `onSent`
 * fires, `goOn` decides what comes next: another part of the file under way, or the next request
 * in `received`. Between calls `peer.session` holds the state: a `Rest` while a file is being
 * sent, null otherwise. `peers_` holds the references to the connections, while their callbacks
 * have plain pointers.
 */
#include "localserver/service/HttpServer.h"

#include <algorithm>
#include <filesystem>
#include <fstream>

#include "runtime/data/Numbers.h"
#include "runtime/data/Text.h"
#include "runtime/net/TcpServer.h"

namespace server {

namespace {

constexpr std::size_t kMostHead = 16 << 10;
constexpr std::size_t kMostBody = 64 << 10;
constexpr std::size_t kMostPeers = 64;
constexpr std::uintmax_t kPart = 256 << 10; // of a file

/// What a peer has still to get of a file.
struct Rest : rt::Object {
    explicit Rest(const std::string& path) : file(path, std::ios::binary)
    {
        std::error_code missing;
        // On an error the size is the largest number there is, not 0, so the error code decides.
        const std::uintmax_t size = std::filesystem::file_size(path, missing);
        left = missing ? 0 : size;
    }
    std::ifstream file;
    std::uintmax_t left;
};

int hexDigit(char c)
{
    if (c >= '0' && c <= '9')
        return c - '0';
    if (c >= 'a' && c <= 'f')
        return c - 'a' + 10;
    return c >= 'A' && c <= 'F' ? c - 'A' + 10 : -1;
}

// Undoes form encoding: "a%2Bb+c" becomes "a+b c", as 2 * 16 + 11 = 43 is "+". A percent sign
// without two hex digits after it stays as it is.
std::string decode(std::string_view text)
{
    std::string plain;
    for (std::size_t i = 0; i < text.size(); ++i) {
        const int high = text[i] == '%' && i + 2 < text.size() ? hexDigit(text[i + 1]) : -1;
        const int low = high >= 0 ? hexDigit(text[i + 2]) : -1;
        if (low >= 0) {
            plain += static_cast<char>(high * 16 + low);
            i += 2;
        } else {
            plain += text[i] == '+' ? ' ' : text[i];
        }
    }
    return plain;
}

/// The value of a header, "" when it is missing.
std::string header(const std::vector<std::string>& lines, std::string_view name)
{
    for (const std::string& line : lines) {
        const std::size_t colon = line.find(':');
        if (colon != line.npos && rt::text::lower(std::string_view(line).substr(0, colon)) == name)
            return rt::text::trim(std::string_view(line).substr(colon + 1));
    }
    return {};
}

} // namespace

std::map<std::string, std::string> HttpRequest::form() const
{
    std::map<std::string, std::string> fields;
    // Split before decoding, so an encoded "&" or "=" stays in its value. "a=1&b" gives "1" for a
    // and "" for b; of fields with the same name the last counts.
    for (const std::string& part : rt::text::split(body, "&")) {
        const std::size_t equals = std::min(part.find('='), part.size());
        fields[decode(std::string_view(part).substr(0, equals))] =
            equals < part.size() ? decode(std::string_view(part).substr(equals + 1)) : "";
    }
    return fields;
}

HttpServer::HttpServer(int port, Answer answer) : answer_(std::move(answer))
{
    server_ = rt::TcpServer::listen(port, [this](Ref<rt::TcpPeer> peer) { accept(std::move(peer)); });
}

HttpServer::~HttpServer()
{
    for (const auto& peer : peers_) {
        peer->close();
        peer->dispose();
    }
    if (server_)
        server_->dispose();
}

int HttpServer::port() const { return server_ ? server_->port() : 0; }

void HttpServer::accept(Ref<rt::TcpPeer> peer)
{
    if (peers_.size() >= kMostPeers)
        drop(*peers_.front()); // kept open by a client that may have gone quiet
    rt::TcpPeer* raw = peer.get();
    peer->onData = peer->onSent = [this, raw] { goOn(*raw); };
    peer->onClose = [this, raw] { drop(*raw); };
    peers_.push_back(std::move(peer));
}

void HttpServer::drop(rt::TcpPeer& peer)
{
    peer.drop();
    // This gives up the reference in `peers_`, so callers leave the peer alone afterwards.
    std::erase_if(peers_, [&peer](const auto& held) { return held.get() == &peer; });
}

/// One thing after the other: for a client that never reads, nothing piles up.
void HttpServer::goOn(rt::TcpPeer& peer)
{
    // Nothing new starts until the last answer or part has gone. Meanwhile up to 80 KiB of further
    // requests may wait: 16 for a head and 64 for a body.
    if (peer.unsent() == 0)
        return peer.session ? sendPart(peer) : answerNext(peer);
    if (peer.received.size() > kMostHead + kMostBody)
        drop(peer);
}

void HttpServer::sendPart(rt::TcpPeer& peer)
{
    auto& rest = static_cast<Rest&>(*peer.session);
    std::string part(std::min(rest.left, kPart), '\0');
    if (!rest.file.read(part.data(), static_cast<std::streamsize>(part.size())))
        return drop(peer); // the file was cut meanwhile
    rest.left -= part.size();
    // Cleared with the last part, so the next `goOn` turns to the next request. `rest` must not be
    // used after this.
    if (rest.left == 0)
        peer.session = nullptr;
    peer.send(part);
}

void HttpServer::answerNext(rt::TcpPeer& peer)
{
    const std::size_t end = peer.received.find("\r\n\r\n");
    if (end == std::string::npos) {
        if (peer.received.size() > kMostHead)
            drop(peer);
        return;
    }
    const auto lines = rt::text::split(std::string_view(peer.received).substr(0, end), "\r\n");
    const auto words = rt::text::split(lines.front(), " ");
    const std::string length = header(lines, "content-length");
    const auto size = static_cast<std::size_t>(rt::num::parseDigits(length));
    // Only bodies with a stated length can be read, so any transfer encoding ends the connection
    // without an answer, as does a request line that isn't three words.
    if (words.size() != 3 || size > kMostBody || !header(lines, "transfer-encoding").empty()) {
        drop(peer);
        return;
    }
    // The 4 are the bytes of the blank line. Until the whole body is there, the request stays in
    // `received` and is parsed anew.
    if (peer.received.size() < end + 4 + size)
        return;

    HttpRequest request{words[0], words[1].substr(0, words[1].find('?')), peer.received.substr(end + 4, size)};
    peer.received.erase(0, end + 4 + size);
    const HttpAnswer answer = answer_(request);
    std::uintmax_t bytes = answer.body.size();
    // Only the head goes out below; the file follows from `sendPart`. The length then counts the
    // file alone, so such an answer must leave `body` empty.
    if (!answer.file.empty()) {
        const auto rest = rt::make<Rest>(answer.file);
        bytes = rest->left;
        if (bytes > 0)
            peer.session = rest;
    }
    peer.send("HTTP/1.1 " + std::to_string(answer.status) +
              (answer.status == 200   ? " OK"
               : answer.status == 404 ? " Not Found"
                                      : " Internal Server Error") +
              "\r\nContent-Type: " + answer.type + "\r\nContent-Length: " + std::to_string(bytes) + "\r\n\r\n" + answer.body);
}

} // namespace server
