#include "tests/AnyMessage.h"

#include <fmt/format.h>

#include <cstdlib>

// Feeds damaged frames of every declared message to the codec; the address sanitizer ends it at the first wrong step.
// frames [COUNT [SEED]]
int main(int count, char** arguments)
{
    const int frames = count > 1 ? std::atoi(arguments[1]) : 20000;
    AnyMessage any(count > 2 ? static_cast<unsigned>(std::atoi(arguments[2])) : 1);
    const auto all = NetData::messages();
    int whole = 0;
    for (int done = 0; done < frames; ++done) {
        const MessageType& type = *all[static_cast<std::size_t>(done) % all.size()];
        const bool isList = any.whole(0, 1) == 1;
        const boost::json::value value = isList ? any.list(*type.record, 3) : any.value(*type.record);
        std::string fault;
        std::string frame =
            frameFromJson(std::string(type.name) + (isList ? "[]" : ""), boost::json::serialize(value), fault).value();
        const std::size_t header =
            any.whole(0, 7) == 0 ? 0 : 6 + type.name.size(); // mostly spared, to reach the fields
        for (std::int64_t damages = any.whole(1, 4); damages > 0 && frame.size() > header; --damages) {
            const auto place = static_cast<std::size_t>(
                any.whole(static_cast<std::int64_t>(header), static_cast<std::int64_t>(frame.size()) - 1));
            const auto byte = static_cast<char>(any.whole(0, 255));
            switch (any.whole(0, 5)) {
            case 0:
                frame.resize(place);
                break;
            case 1:
                frame.insert(place, static_cast<std::size_t>(any.whole(1, 9)), byte);
                break;
            case 2:
                frame.erase(place, 1);
                break;
            default:
                frame[place] = byte;
            }
        }
        // From memory of exactly its size, so that a read beyond the end is seen.
        const std::vector<char> exact(frame.begin(), frame.end());
        whole += frameToJson({exact.data(), exact.size()}, JsonTexts::AsJson, fault).has_value();
    }
    fmt::print("{} damaged frames, {} of them read\n", frames, whole);
    return whole > 0 && whole < frames ? 0 : 1;
}
