#pragma once

#include <chrono>
#include <cstdint>
#include <functional>
#include <map>
#include <memory>
#include <string>
#include <string_view>

namespace practice {

using Query = std::map<std::string, std::string>; // decoded; a name that is absent reads as an empty text

struct Request {
    std::string path;
    Query query;
    std::string body;
    std::uint16_t port = 0; // the server's own, on which it came
};

// From what follows the host in an address.
Request requestOf(std::string_view target);

struct Answer {
    std::string body;
    int status = 200;
    std::string type = "application/json; charset=utf-8";
};

// The server's end of one WebSocket connection.
class Connection {
public:
    virtual ~Connection() = default;
    virtual void send(std::string frame) = 0;
    virtual void close() = 0;
};

// Whoever talks to the client at the other end. He may use the connection for as long as he lives, and goes with it.
class Host {
public:
    virtual ~Host() = default;
    virtual void receive(std::string frame) = 0;
};

// One port on this machine, for HTTP requests and game connections alike. Everything runs within poll or wait.
class Server {
public:
    using Answering = std::function<Answer(const Request&)>;
    using Welcoming = std::function<std::unique_ptr<Host>(Connection&)>;

    // Port 0 takes any free one. Throws when the port is taken. Without welcoming there are no game connections.
    Server(std::uint16_t port, Answering answering, Welcoming welcoming);
    ~Server();

    std::uint16_t port() const;
    void poll();
    void wait(std::chrono::milliseconds time);

private:
    struct Network;
    std::unique_ptr<Network> network;
};

} // namespace practice
