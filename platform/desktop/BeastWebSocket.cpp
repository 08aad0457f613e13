#include "platform/desktop/BeastWebSocket.h"

#include <boost/asio/ssl.hpp>
#include <boost/beast.hpp>
#include <boost/beast/ssl.hpp>
#include <boost/beast/websocket/ssl.hpp>

#include <deque>
#include <regex>

namespace platform {

namespace {

namespace asio = boost::asio;
namespace beast = boost::beast;
using PlainStream = beast::tcp_stream;
using SecureStream = beast::ssl_stream<beast::tcp_stream>;
using std::chrono::seconds;

constexpr seconds openingTime{15}; // from the name to the open connection
constexpr seconds closingTime{5};
constexpr std::size_t largestFrame = 1 << 20;

struct Address {
    bool isSecure = false;
    std::string host, port, path;
};

std::optional<Address> parseAddress(const std::string& url)
{
    static const std::regex form(R"((wss?)://(?:\[([0-9A-Fa-f:.]+)\]|([^/:?#\s]+))(?::(\d+))?([/?]\S*)?)");
    constexpr std::size_t longest = 2000; // the match takes a stack frame for each character
    std::smatch part;
    if (url.size() > longest || !std::regex_match(url, part, form))
        return std::nullopt;
    const bool isSecure = part[1] == "wss";
    return Address{.isSecure = isSecure,
                   .host = part[2].matched ? part[2] : part[3],
                   .port = part[4].matched ? part[4].str()
                           : isSecure      ? "443"
                                           : "80",
                   .path = part[5].matched ? part[5].str() : "/"};
}

// What the owner of a connection holds on to, whatever the stream.
class Link {
public:
    virtual ~Link() = default;
    virtual void send(std::string frame) = 0;
    virtual void leave() = 0; // no more events; what was sent still goes out
};

template <class Stream>
class Connection final : public Link, public std::enable_shared_from_this<Connection<Stream>> {
public:
    Connection(WebSocketEvents events, auto&... context)
        : events(std::move(events)), socket(context...), resolver(socket.get_executor()),
          deadline(socket.get_executor())
    {
    }

    void open(const Address& target)
    {
        address = target;
        limit(openingTime);
        if (address.host.empty()) {
            const auto refuse = then("read the address", &Connection::upgrade);
            asio::post(socket.get_executor(), [refuse] { refuse(asio::error::invalid_argument); });
            return;
        }
        resolver.async_resolve(address.host, address.port, then("find the server", &Connection::connect));
    }

    void send(std::string frame) override
    {
        frames.push_back(std::move(frame));
        if (state == State::Open && frames.size() == 1)
            write();
    }

    void leave() override
    {
        events = {};
        isLeft = true;
        if (state == State::Opening)
            abandon();
        else if (state == State::Open && frames.empty())
            close();
        else if (state == State::Open)
            limit(closingTime);
    }

private:
    enum class State { Opening, Open, Closed };

    // The next step, with what the last one brought; an error in between ends the connection.
    template <class... Result>
    auto then(const char* aim, void (Connection::*next)(Result...))
    {
        return [me = this->shared_from_this(), aim, next](beast::error_code error, Result... result) {
            if (me->state == State::Closed)
                return;
            if (error)
                me->fail(aim, error);
            else
                ((*me).*next)(result...);
        };
    }

    void limit(seconds time)
    {
        deadline.expires_after(time);
        deadline.async_wait([me = this->shared_from_this()](beast::error_code error) {
            if (!error && me->state != State::Closed)
                me->fail("answer in time", beast::error::timeout);
        });
    }

    void connect(asio::ip::tcp::resolver::results_type found)
    {
        beast::get_lowest_layer(socket).async_connect(found, then("connect", &Connection::secure));
    }

    void secure(asio::ip::tcp::endpoint)
    {
        beast::get_lowest_layer(socket).socket().set_option(asio::ip::tcp::no_delay(true));
        if constexpr (std::is_same_v<Stream, SecureStream>) {
            beast::error_code isName; // only names may be told to the server
            asio::ip::make_address(address.host, isName);
            if (isName)
                SSL_set_tlsext_host_name(socket.next_layer().native_handle(), address.host.c_str());
            socket.next_layer().set_verify_callback(asio::ssl::host_name_verification(address.host));
            socket.next_layer().async_handshake(asio::ssl::stream_base::client,
                                                then("secure the connection", &Connection::upgrade));
        } else {
            upgrade();
        }
    }

    void upgrade()
    {
        socket.set_option(beast::websocket::stream_base::timeout::suggested(beast::role_type::client));
        socket.binary(true);
        socket.read_message_max(largestFrame);
        const std::string host = address.host.find(':') == std::string::npos ? address.host : "[" + address.host + "]";
        socket.async_handshake(host + ":" + address.port, address.path, then("greet", &Connection::begin));
    }

    void begin()
    {
        deadline.cancel();
        state = State::Open;
        read();
        write();
        tell(events.open);
    }

    void read() { socket.async_read(received, then("read", &Connection::take)); }

    void take(std::size_t)
    {
        std::string frame = beast::buffers_to_string(received.data());
        received.clear();
        read();
        tell(events.message, std::move(frame));
    }

    void write()
    {
        if (!frames.empty())
            socket.async_write(asio::buffer(frames.front()), then("write", &Connection::sent));
    }

    void sent(std::size_t)
    {
        frames.pop_front();
        if (frames.empty() && isLeft)
            close();
        else
            write();
    }

    void close()
    {
        state = State::Closed;
        socket.async_close(beast::websocket::close_code::normal, [me = this->shared_from_this()](beast::error_code) {});
    }

    void fail(const char* aim, beast::error_code error)
    {
        abandon();
        const WebSocketEvents last = std::exchange(events, {});
        if (error != beast::websocket::error::closed && last.error)
            last.error(std::string("could not ") + aim + ": " + reason(error));
        if (last.close)
            last.close();
    }

    std::string reason(beast::error_code error)
    {
        if constexpr (std::is_same_v<Stream, SecureStream>) {
            const long check = SSL_get_verify_result(socket.next_layer().native_handle());
            if (check != X509_V_OK)
                return X509_verify_cert_error_string(check);
        }
        return error.message();
    }

    void abandon()
    {
        state = State::Closed;
        deadline.cancel();
        resolver.cancel();
        beast::get_lowest_layer(socket).close();
    }

    // From a copy, since the owner may go in the middle of it.
    template <class... Arguments>
    static void tell(std::function<void(Arguments...)> event, std::type_identity_t<Arguments>... arguments)
    {
        if (event)
            event(std::move(arguments)...);
    }

    WebSocketEvents events;
    beast::websocket::stream<Stream> socket;
    asio::ip::tcp::resolver resolver;
    asio::steady_timer deadline;
    Address address;
    State state = State::Opening;
    bool isLeft = false;
    beast::flat_buffer received;
    std::deque<std::string> frames; // the first is on its way
};

class OwnedLink final : public WebSocket {
public:
    explicit OwnedLink(std::shared_ptr<Link> link) : link(std::move(link)) {}
    ~OwnedLink() override { link->leave(); }
    void send(std::string frame) override { link->send(std::move(frame)); }

private:
    std::shared_ptr<Link> link;
};

} // namespace

struct BeastWebSocket::Network {
    asio::ssl::context& authorities()
    {
        if (!trusted) {
            trusted.emplace(asio::ssl::context::tls_client);
            trusted->set_default_verify_paths();
            trusted->set_verify_mode(asio::ssl::verify_peer);
        }
        return *trusted;
    }

    template <class Stream>
    std::unique_ptr<WebSocket> open(const Address& address, WebSocketEvents events, auto&... context)
    {
        const auto connection = std::make_shared<Connection<Stream>>(std::move(events), io, context...);
        connection->open(address);
        return std::make_unique<OwnedLink>(connection);
    }

    asio::io_context io;
    std::optional<asio::ssl::context> trusted; // read when the first secure connection needs them
};

BeastWebSocket::BeastWebSocket() : network(std::make_unique<Network>()) {}
BeastWebSocket::~BeastWebSocket() = default;

std::unique_ptr<WebSocket> BeastWebSocket::connect(const std::string& url, WebSocketEvents events)
{
    const Address address = parseAddress(url).value_or(Address{});
    if (address.isSecure)
        return network->open<SecureStream>(address, std::move(events), network->authorities());
    return network->open<PlainStream>(address, std::move(events));
}

void BeastWebSocket::poll()
{
    constexpr int mostEvents = 100; // a server that never stops sending must not stop the frame
    network->io.restart();
    for (int event = 0; event < mostEvents && network->io.poll_one() > 0; ++event) {
    }
}

} // namespace platform
