#include "client/src/network/NetMgr.h"

#include "base/src/app/MyApp.h"
#include "base/src/app/SoundEngine.h"
#include "base/src/app/Tutorial.h"
#include "base/src/app/appdf.h"
#include "base/src/app/views/ShowDialog.h"
#include "platform/Platform.h"

#include <fmt/format.h>

#include <limits>

void NetMgr::setIP(std::string ip, std::string port)
{
    ws_ip = std::move(ip);
    ws_port = std::move(port);
}

void NetMgr::connect()
{
    send_task_list.clear(); // what was meant for an earlier session
    const std::string scheme = game.platform.option("WS_SCHEME");
    const std::string url = fmt::format("{}://{}:{}", scheme.empty() ? "wss" : scheme, ws_ip, ws_port);
    socket = game.platform.webSocket().connect(
        url, {.open = [this] { wsOpen(); },
              .message = [this](std::string frame) { ws_Msg(frame); },
              .close = [this] { wsEnd(); },
              .error = [this](std::string reason) { game.platform.reportCrash("wsError: " + reason); }});
}

void NetMgr::wsOpen()
{
    constexpr double everyStep = 0.001;
    pump = game.appdf.scheduler.repeat(everyStep, [this] { processSocketIO(); });
}

void NetMgr::ws_Msg(std::string_view frame)
{
    constexpr std::size_t mostWaiting = 2000; // twenty seconds behind
    if (recv_task_list.size() >= mostWaiting)
        return wsClose();
    std::string fault;
    if (auto message = NetData::readFrame(frame, NetData::Catalogue::S2C_MsgMgr, fault))
        recv_task_list.push_back(*std::move(message));
    else
        game.platform.log(fault);
}

// What the server said before it closed the connection may be the reason.
void NetMgr::wsEnd()
{
    while (socket && !recv_task_list.empty())
        processSocketIO();
    if (socket)
        wsClose();
}

void NetMgr::processSocketIO()
{
    if (!recv_task_list.empty()) {
        NetMessage message = std::move(recv_task_list.front());
        recv_task_list.pop_front();
        recv_call_func(message);
        requests.hear(std::move(message));
    }
    requests.goOn();
    if (socket && !send_task_list.empty()) { // the message may have ended the connection
        socket->send(std::move(send_task_list.front()));
        send_task_list.pop_front();
    }
}

void NetMgr::letGo()
{
    socket.reset();
    game.appdf.scheduler.stop(pump);
    send_task_list.clear();
    recv_task_list.clear();
    requests.end();
}

void NetMgr::stop()
{
    if (socket)
        letGo();
}

void NetMgr::wsClose(std::string_view msg)
{
    letGo();
    game.Tutorial.OnPauseGuide();
    game.MyApp.leaveScene(); // nothing more is told of the session that is over
    game.appdf.stopAllTimer();
    game.SoundEngine.stopEffects();
    game.SoundEngine.stopMusic();
    const std::string reason(msg.empty() ? "服务器连接失败" : msg);
    ShowDialog(game, reason + ",是否重试？",
               [&game = game](bool confirmed) {
                   if (confirmed)
                       game.MyApp.enterScene("client.src.logon.LogonScene");
                   else
                       game.platform.exit(0);
               },
               {.queryType = QueryType::Question});
}

bool NetMgr::sendMsg(const MessageType& type, const void* message)
{
    const bool fits = NetData::writeFrame(buffer, type, message);
    if (!fits || buffer.size() > std::numeric_limits<std::uint16_t>::max()) {
        game.platform.log(fmt::format("message size {}>65535", buffer.size()));
        return false;
    }
    send_task_list.push_back(buffer);
    return true;
}
