#include "practice/src/Server.h"

#include <boost/beast.hpp>
#include <fmt/format.h>

#include <deque>

namespace practice {

namespace {

namespace asio = boost::asio;
namespace beast = boost::beast;
namespace http = beast::http;
using asio::ip::tcp;

int hexadecimal(char digit)
{
    const std::string_view digits = "0123456789abcdef";
    const std::size_t value = digits.find(static_cast<char>(std::tolower(static_cast<unsigned char>(digit))));
    return value == std::string_view::npos ? -1 : static_cast<int>(value);
}

std::string decode(std::string_view text)
{
    std::string result;
    for (std::size_t index = 0; index < text.size(); ++index) {
        const bool isEscape = text[index] == '%' && index + 2 < text.size() && hexadecimal(text[index + 1]) >= 0 &&
                              hexadecimal(text[index + 2]) >= 0;
        if (isEscape) {
            result += static_cast<char>(hexadecimal(text[index + 1]) * 16 + hexadecimal(text[index + 2]));
            index += 2;
        } else {
            result += text[index] == '+' ? ' ' : text[index];
        }
    }
    return result;
}

} // namespace

Request requestOf(std::string_view target)
{
    const std::size_t question = target.find('?');
    Request request{.path = decode(target.substr(0, question))};
    std::string_view rest = question == std::string_view::npos ? "" : target.substr(question + 1);
    while (!rest.empty()) {
        const std::string_view field = rest.substr(0, rest.find('&'));
        rest.remove_prefix(std::min(rest.size(), field.size() + 1));
        const std::size_t equals = field.find('=');
        if (equals != std::string_view::npos)
            request.query[decode(field.substr(0, equals))] = decode(field.substr(equals + 1));
    }
    return request;
}

namespace {

class GameConnection final : public Connection, public std::enable_shared_from_this<GameConnection> {
public:
    explicit GameConnection(beast::tcp_stream stream) : socket(std::move(stream)) {}

    void accept(const http::request<http::string_body>& greeting, const Server::Welcoming& welcoming)
    {
        socket.set_option(beast::websocket::stream_base::timeout::suggested(beast::role_type::server));
        socket.binary(true);
        socket.async_accept(greeting, [me = shared_from_this(), welcoming](beast::error_code error) {
            if (error)
                return;
            me->isOpen = true;
            me->host = welcoming(*me);
            me->read();
        });
    }

    void send(std::string frame) override
    {
        if (!isOpen)
            return;
        frames.push_back(std::move(frame));
        if (frames.size() == 1)
            write();
    }

    void close() override
    {
        if (std::exchange(isOpen, false) && frames.empty())
            finish();
    }

private:
    void read()
    {
        socket.async_read(received, [me = shared_from_this()](beast::error_code error, std::size_t) {
            if (error) {
                me->isOpen = false;
                me->host.reset();
                return;
            }
            std::string frame = beast::buffers_to_string(me->received.data());
            me->received.clear();
            me->read();
            if (me->isOpen)
                me->host->receive(std::move(frame));
        });
    }

    void write()
    {
        socket.async_write(asio::buffer(frames.front()),
                           [me = shared_from_this()](beast::error_code error, std::size_t) {
                               me->frames.pop_front();
                               if (!error && !me->frames.empty())
                                   me->write();
                               else if (!me->isOpen) // what was sent still goes out
                                   me->finish();
                           });
    }

    void finish()
    {
        socket.async_close(beast::websocket::close_code::normal, [me = shared_from_this()](beast::error_code) {});
    }

    beast::websocket::stream<beast::tcp_stream> socket;
    beast::flat_buffer received;
    std::deque<std::string> frames; // the first is on its way
    bool isOpen = false;
    std::unique_ptr<Host> host;
};

} // namespace

struct Server::Network {
    Network(std::uint16_t port, Answering answering, Welcoming welcoming)
        : acceptor(listen(io, port)), answering(std::move(answering)), welcoming(std::move(welcoming))
    {
        accept();
    }

    static tcp::acceptor listen(asio::io_context& io, std::uint16_t port)
    {
        try {
            return {io, {asio::ip::address_v4::loopback(), port}};
        } catch (const boost::system::system_error& error) {
            throw std::runtime_error(
                fmt::format("port {} cannot be used ({}); is another one running?", port, error.code().message()));
        }
    }

    // One after another, the requests that a client sends over one connection.
    struct Visit : std::enable_shared_from_this<Visit> {
        Visit(tcp::socket socket, Network& network) : stream(std::move(socket)), network(network) {}

        void read()
        {
            message = {};
            http::async_read(stream, received, message,
                             [me = shared_from_this()](beast::error_code error, std::size_t) {
                                 if (error)
                                     return;
                                 if (me->network.welcoming && beast::websocket::is_upgrade(me->message))
                                     std::make_shared<GameConnection>(std::move(me->stream))
                                         ->accept(me->message, me->network.welcoming);
                                 else
                                     me->answer();
                             });
        }

        void answer()
        {
            Request request = requestOf({message.target().data(), message.target().size()});
            request.body = message.body();
            request.port = network.acceptor.local_endpoint().port();
            const Answer answer = network.answering(request);
            reply = {static_cast<http::status>(answer.status), message.version()};
            reply.set(http::field::content_type, answer.type);
            reply.body() = answer.body;
            reply.keep_alive(message.keep_alive());
            reply.prepare_payload();
            http::async_write(stream, reply, [me = shared_from_this()](beast::error_code error, std::size_t) {
                if (!error && me->reply.keep_alive())
                    me->read();
            });
        }

        beast::tcp_stream stream;
        Network& network;
        beast::flat_buffer received;
        http::request<http::string_body> message;
        http::response<http::string_body> reply;
    };

    void accept()
    {
        acceptor.async_accept([this](beast::error_code error, tcp::socket socket) {
            if (!error) {
                socket.set_option(tcp::no_delay(true));
                std::make_shared<Visit>(std::move(socket), *this)->read();
            }
            accept();
        });
    }

    asio::io_context io;
    tcp::acceptor acceptor;
    Answering answering;
    Welcoming welcoming;
};

Server::Server(std::uint16_t port, Answering answering, Welcoming welcoming)
    : network(std::make_unique<Network>(port, std::move(answering), std::move(welcoming)))
{
}

Server::~Server() = default;

std::uint16_t Server::port() const
{
    return network->acceptor.local_endpoint().port();
}

void Server::poll()
{
    network->io.restart();
    network->io.poll();
}

void Server::wait(std::chrono::milliseconds time)
{
    network->io.restart();
    network->io.run_for(time);
}

} // namespace practice
