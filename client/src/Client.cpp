#include "client/src/Client.h"

Client::Client(platform::Platform&) {}
Client::~Client() = default;
void Client::touch(platform::TouchPhase, std::span<const platform::Touch>) {}
void Client::keyReleased(platform::Key) {}
void Client::textTyped(std::string_view) {}
void Client::background() {}
void Client::foreground() {}
void Client::call(std::string_view, std::string_view) {}
void Client::step() {}
void Client::draw(platform::Canvas&) {}
