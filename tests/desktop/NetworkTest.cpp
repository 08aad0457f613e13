#include "platform/desktop/BeastWebSocket.h"
#include "platform/desktop/CurlHttp.h"
#include "platform/desktop/DiskFiles.h"
#include "platform/desktop/Samples.h"
#include "platform/scripted/Files.h"
#include "practice/src/Practice.h"
#include "practice/src/game/People.h"
#include "tests/TestFolder.h"

#include <boost/asio.hpp>
#include <boost/asio/ssl.hpp>
#include <gtest/gtest.h>
#include <openssl/pem.h>
#include <openssl/x509.h>

namespace {

using namespace platform;
namespace asio = boost::asio;
using asio::ip::tcp;
using namespace std::string_literals;

// Says what it is told to whoever connects, and hangs up.
struct BluntServer {
    explicit BluntServer(std::string reply) : reply(std::move(reply))
    {
        acceptor.async_accept(socket, [this](auto) {
            asio::async_read_until(socket, asio::dynamic_buffer(received), "\r\n\r\n", [this](auto, std::size_t) {
                asio::write(socket, asio::buffer(this->reply));
                socket.close();
            });
        });
    }

    asio::io_context io;
    tcp::acceptor acceptor{io, {asio::ip::address_v4::loopback(), 0}};
    tcp::socket socket{io};
    std::string reply, received;
};

class DesktopHttp : public testing::Test {
protected:
    HttpReply ask(HttpRequest request, const std::function<void()>& serve, Http::Progress progress = {})
    {
        std::optional<HttpReply> reply;
        http.start(
            std::move(request), [&](HttpReply got) { reply = std::move(got); }, std::move(progress));
        EXPECT_FALSE(reply);
        while (!reply) {
            http.poll();
            serve();
        }
        return *reply;
    }

    TestFolder folder;
    DiskFiles files{folder.path, folder.path};
    CurlHttp http{files};
};

TEST_F(DesktopHttp, CarriesRequestsAndFiles)
{
    practice::Request seen;
    practice::Answer answer{.body = "{}"};
    practice::Server server(0, [&](const practice::Request& request) { return seen = request, answer; }, {});
    const auto serve = [&] { server.poll(); };
    const std::string url = "http://127.0.0.1:" + std::to_string(server.port());

    EXPECT_EQ(ask({.url = url + "/game/Login?&account=a%26b%23"}, serve).body, "{}");
    EXPECT_EQ(seen.path, "/game/Login");
    EXPECT_EQ(seen.query["account"], "a&b#");

    answer = {.body = "no", .status = 404};
    const HttpReply refusal = ask({.method = HttpMethod::Post, .url = url, .body = "a=1"}, serve);
    EXPECT_EQ(refusal.status, 404);
    EXPECT_EQ(refusal.body, "no");
    EXPECT_EQ(seen.body, "a=1");
    ask({.url = url, .savePath = "sound/a.mp3"}, serve);
    EXPECT_FALSE(files.exists("sound/a.mp3"));

    answer = {.body = std::string(3'000'000, 'v')};
    int percent = 0;
    EXPECT_EQ(ask({.url = url, .savePath = "sound/a.mp3"}, serve, [&](int now) { percent = now; }).status, 200);
    EXPECT_TRUE(files.read("sound/a.mp3") == answer.body);
    EXPECT_GT(percent, 0);
    EXPECT_EQ(ask({.url = url, .savePath = "sound/b.mp3", .largest = 2'000'000}, serve).status, 0);
    EXPECT_FALSE(files.exists("sound/b.mp3"));
    EXPECT_EQ(ask({.url = url, .longest = 1}, [] {}).error, "Timeout was reached");

    files.write("own", "spoken");
    ask({.method = HttpMethod::Post, .url = url + "/file/upload", .uploadField = "file", .uploadPath = "own"}, serve);
    EXPECT_NE(seen.body.find("name=\"file\"; filename=\"own\""), std::string::npos);
    EXPECT_NE(seen.body.find("\r\n\r\nspoken\r\n"), std::string::npos);
}

TEST_F(DesktopHttp, SavesADownloadWholeOrNotAtAll)
{
    BluntServer server("HTTP/1.1 200 OK\r\nContent-Length: 10\r\n\r\nhalf");
    const std::string url = "http://127.0.0.1:" + std::to_string(server.acceptor.local_endpoint().port());
    const HttpReply cutOff = ask({.url = url, .savePath = "a.mp3"}, [&] { server.io.poll(); });
    EXPECT_EQ(cutOff.status, 0);
    EXPECT_NE(cutOff.error, "");
    server.acceptor.close();
    EXPECT_EQ(ask({.url = url, .savePath = "a.mp3"}, [] {}).status, 0);
    EXPECT_EQ(ask({.url = url, .savePath = "../a.mp3"}, [] {}).status, 0);
    EXPECT_TRUE(std::filesystem::is_empty(folder.path));
}

TEST_F(DesktopHttp, BringsAVoiceMessageThatCanBePlayed)
{
    practice::Practice practice(
        {.accounts = folder.path / "accounts", .resources = scripted::projectFolder(), .print = [](auto) {}});
    const std::string url = "http://127.0.0.1:" + std::to_string(practice.server.port()) + "/download/";
    const HttpReply voice =
        ask({.url = url + practice::spokenAnswer}, [&] { practice.serve(std::chrono::milliseconds(1)); });
    EXPECT_TRUE(openSound("voice.mp3", voice.body));
}

// Writes down what happens to a connection.
struct Diary {
    WebSocketEvents events()
    {
        return {.open = [this] { text += "open "; },
                .message = [this](std::string frame) { text += frame + " "; },
                .close = [this] { text += "close "; },
                .error = [this](std::string reason) { text += "error ", error = reason; }};
    }

    std::string text, error;
};

struct Echo final : practice::Host {
    explicit Echo(practice::Connection& connection) : connection(connection) {}
    void receive(std::string frame) override
    {
        if (frame == "bye")
            connection.close();
        else
            connection.send(frame);
    }

    practice::Connection& connection;
};

TEST(DesktopWebSocket, TalksUntilOneSideLeaves)
{
    practice::Server server(
        0, [](const practice::Request&) { return practice::Answer{}; },
        [](practice::Connection& connection) { return std::make_unique<Echo>(connection); });
    const std::string url = "ws://127.0.0.1:" + std::to_string(server.port());
    BeastWebSocket network;
    const auto step = [&] {
        network.poll();
        server.poll();
    };

    Diary diary;
    const std::unique_ptr<WebSocket> socket = network.connect(url, diary.events());
    for (const std::string frame : {"one", "two", "bye"})
        socket->send(frame);
    EXPECT_EQ(diary.text, "");
    while (!diary.text.ends_with("close "))
        step();
    EXPECT_EQ(diary.text, "open one two close ");

    // The owner lets go of it in the middle of an event.
    std::unique_ptr<WebSocket> brief;
    Diary last;
    WebSocketEvents events = last.events();
    events.message = [&](std::string) { brief.reset(); };
    brief = network.connect(url, events);
    brief->send("one");
    brief->send("two");
    while (brief)
        step();
    for (int steps = 0; steps < 100; ++steps)
        step();
    EXPECT_EQ(last.text, "open ");
}

// A certificate for "localhost" that nobody has signed but itself.
void certify(asio::ssl::context& server, const std::filesystem::path& file)
{
    EVP_PKEY* key = EVP_EC_gen("P-256");
    X509* certificate = X509_new();
    X509_gmtime_adj(X509_getm_notBefore(certificate), -3600);
    X509_gmtime_adj(X509_getm_notAfter(certificate), 3600);
    X509_set_pubkey(certificate, key);
    X509_NAME* name = X509_get_subject_name(certificate);
    X509_NAME_add_entry_by_txt(name, "CN", MBSTRING_ASC, reinterpret_cast<const unsigned char*>("localhost"), -1, -1,
                               0);
    X509_set_issuer_name(certificate, name);
    X509_sign(certificate, key, EVP_sha256());
    SSL_CTX_use_certificate(server.native_handle(), certificate);
    SSL_CTX_use_PrivateKey(server.native_handle(), key);
    std::FILE* output = std::fopen(file.c_str(), "w");
    PEM_write_X509(output, certificate);
    std::fclose(output);
    X509_free(certificate);
    EVP_PKEY_free(key);
}

TEST(DesktopWebSocket, TrustsOnlyWhomItKnows)
{
    const TestFolder folder;
    asio::ssl::context context(asio::ssl::context::tls_server);
    certify(context, folder.path / "known.pem");

    // What the server hears first from a client that connects to it by this name.
    const auto greet = [&](const std::string& host, Diary& diary) {
        asio::io_context io;
        tcp::acceptor acceptor(io, {asio::ip::address_v4::loopback(), 0});
        asio::ssl::stream<tcp::socket> client(io, context);
        std::string greeting;
        acceptor.async_accept(client.next_layer(), [&](auto) {
            client.async_handshake(asio::ssl::stream_base::server, [&](auto error) {
                if (!error)
                    asio::async_read_until(client, asio::dynamic_buffer(greeting), "\r\n\r\n",
                                           [&](auto, std::size_t) { client.next_layer().close(); });
            });
        });
        BeastWebSocket network;
        const std::string url = "wss://" + host + ":" + std::to_string(acceptor.local_endpoint().port());
        const auto socket = network.connect(url, diary.events());
        while (!diary.text.ends_with("close ")) {
            network.poll();
            io.poll();
        }
        return greeting.substr(0, 5);
    };

    Diary stranger, impostor, known;
    EXPECT_EQ(greet("localhost", stranger), "");
    EXPECT_EQ(stranger.text, "error close ");
    EXPECT_EQ(stranger.error, "could not secure the connection: self-signed certificate");
    setenv("SSL_CERT_FILE", (folder.path / "known.pem").c_str(), 1);
    EXPECT_EQ(greet("127.0.0.1", impostor), "");
    EXPECT_EQ(greet("localhost", known), "GET /");
    unsetenv("SSL_CERT_FILE");
}

TEST(DesktopWebSocket, TellsWhyItCannotConnect)
{
    const std::string endless = "ws://" + std::string(1'000'000, 'a');
    for (const std::string& url : {"ws://127.0.0.1:1"s, "http://127.0.0.1"s, "ws://no-such-host.invalid"s, endless}) {
        BeastWebSocket network;
        Diary diary;
        const auto socket = network.connect(url, diary.events());
        EXPECT_EQ(diary.text, "");
        while (!diary.text.ends_with("close "))
            network.poll();
        EXPECT_EQ(diary.text, "error close ") << url.substr(0, 50);
        EXPECT_NE(diary.error, "") << url.substr(0, 50);
    }
}

} // namespace
