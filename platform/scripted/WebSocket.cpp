#include "platform/scripted/WebSocket.h"

#include "platform/scripted/Text.h"

#include <utility>

namespace scripted {

class Connection final : public platform::WebSocket {
public:
    Connection(WebSocketConnector& connector, platform::WebSocketEvents events)
        : connector(connector), events(std::move(events))
    {
    }
    ~Connection() override
    {
        if (state != State::Closed)
            connector.journal.add("disconnect");
        if (connector.latest == this)
            connector.latest = nullptr;
    }

    void send(std::string frame) override
    {
        if (state != State::Open)
            return;
        std::vector<Line> lines;
        if (connector.describe)
            lines = connector.describe(frame);
        lines.push_back({"frame", toDigits(frame)});
        connector.journal.add(std::move(lines));
    }

    WebSocketConnector& connector;
    const platform::WebSocketEvents events;
    enum class State { Connecting, Open, Closed } state = State::Connecting;
};

namespace {

// From a copy, since the client may let go of the connection within its own event.
template <class Event, class... Arguments>
bool report(Event event, Arguments&&... arguments)
{
    if (event)
        event(std::forward<Arguments>(arguments)...);
    return true;
}

} // namespace

std::unique_ptr<platform::WebSocket> WebSocketConnector::connect(const std::string& url,
                                                                 platform::WebSocketEvents events)
{
    journal.add("connect", url);
    auto connection = std::make_unique<Connection>(*this, std::move(events));
    latest = connection.get();
    return connection;
}

bool WebSocketConnector::open()
{
    if (!latest || latest->state != Connection::State::Connecting)
        return false;
    latest->state = Connection::State::Open;
    return report(latest->events.open);
}

bool WebSocketConnector::close()
{
    if (!latest || latest->state == Connection::State::Closed)
        return false;
    latest->state = Connection::State::Closed;
    return report(latest->events.close);
}

bool WebSocketConnector::error(std::string reason)
{
    if (!latest || latest->state == Connection::State::Closed)
        return false;
    return report(latest->events.error, std::move(reason));
}

bool WebSocketConnector::receive(std::string frame)
{
    if (!latest || latest->state != Connection::State::Open)
        return false;
    return report(latest->events.message, std::move(frame));
}

} // namespace scripted
