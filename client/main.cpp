#include "client/src/Client.h"
#include "platform/common/Folders.h"
#include "platform/desktop/Host.h"

#include <fmt/format.h>

int main(int count, char** arguments)
try {
    platform::Host host(platform::Options::find({arguments, std::size_t(count)}), platform::folders::data());
    Client client(host);
    return host.run(client);
} catch (const std::exception& error) {
    fmt::print(stderr, "{}\n", error.what());
    return 1;
}
