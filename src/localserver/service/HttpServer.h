#pragma once

#include <functional>
#include <map>
#include <string>
#include <vector>

#include "localserver/Using.h"

namespace rt {
class TcpServer;
class TcpPeer;
} // namespace rt

namespace server {

struct HttpRequest {
    std::string method;
    std::string path; ///< without the query
    std::string body;

    /// The fields of a posted form.
    std::map<std::string, std::string> form() const;
};

struct HttpAnswer {
    int status = 200;
    std::string type;
    std::string body;
    std::string file{}; ///< or the path of a file, sent as fast as it is read
};

/// As much of HTTP as the account service and the update server need, on the loopback interface.
class HttpServer {
public:
    using Answer = std::function<HttpAnswer(const HttpRequest&)>;

    HttpServer(int port, Answer answer);
    ~HttpServer();
    int port() const; ///< 0 when the port was taken

private:
    void accept(Ref<rt::TcpPeer> peer);
    void goOn(rt::TcpPeer& peer);
    void answerNext(rt::TcpPeer& peer);
    void sendPart(rt::TcpPeer& peer);
    void drop(rt::TcpPeer& peer);

    Answer answer_;
    Ref<rt::TcpServer> server_;
    std::vector<Ref<rt::TcpPeer>> peers_;
};

} // namespace server
