/*
 * Puts the game's own words back into a dictated text. Correct runs through the rows in order and
 * replaces each misheard form everywhere in the text, so a later row works on what the earlier
 * ones have written.
 */
#include "client/src/plaza/views/Chat/WronglyWord.h"

#include <array>
#include <string_view>

namespace {

struct Row {
    std::string_view word;
    // A row with fewer than four forms leaves the other places empty.
    std::array<std::string_view, 4> misheard;
};

// Longer words first, since some of them hold a shorter one.
constexpr Row rows[] = {
    {"九龙神火罩", {"九龙生活照"}},
    {"清净琉璃瓶", {"清静刘丽萍"}},
    {"北海平乱", {"北海评论", "被害评论", "北海平乐"}},
    {"大道精华", {"大枣精华", "大到金华", "大道惊华"}},
    {"月曜符文", {"月药福文", "岳耀符文"}},
    {"法则道纹", {"法则盗文"}},
    {"日曜符文", {"日要符文"}},
    {"龟灵圣母", {"桂林圣母", "归零圣母"}},
    {"金灵圣母", {"精灵圣母"}},
    {"慈航道人", {"曹航道人"}},
    {"圣文强化", {"升温强化"}},
    {"符箓雷法", {"葫芦雷罚"}},
    {"龙吉公主", {"龙鸡公主"}},
    {"返本还原", {"版本还原", "版本，还原"}},
    {"玉净瓶", {"滤镜屏"}},
    {"紫金铃", {"紫精灵", "子精灵"}},
    {"胡喜媚", {"胡喜妹"}},
    {"魔礼红", {"魔力红", "模拟红"}},
    {"魔礼寿", {"魔力兽"}},
    {"万仙阵", {"万县镇", "湾仙镇", "万仙镇", "万先政"}},
    {"殷郊", {"音娇", "阴交", "阴娇", "音交"}},
    {"圣文", {"胜文", "声纹", "胜问"}},
    {"符文", {"夫文"}},
    {"矿脉", {"矿卖"}},
    {"月曜", {"月药", "岳耀"}},
    {"英杰", {"音节", "音阶"}},
    {"碧霄", {"b销"}},
    {"王贵仁", {"王贵人"}},
    {"乌云仙", {"乌云先"}},
    {"菡芝仙", {"汉之仙", "汉之星", "汉之轩", "汉之先"}},
    {"龙须虎", {"龙须湖"}},
    {"混元伞", {"会员伞"}},
    {"哪吒", {"哪咤"}},
    {"金吒", {"金炸"}},
    {"姬发", {"激发"}},
    {"吕岳", {"履约"}},
    {"读屏", {"毒品"}},
};

void replaceAll(std::string& text, std::string_view from, std::string_view to)
{
    // The search goes on behind the inserted word, so a word that holds its own misheard form
    // can't be replaced for ever.
    for (std::size_t at = 0; (at = text.find(from, at)) != std::string::npos; at += to.size())
        text.replace(at, from.size(), to);
}

} // namespace

std::string WronglyWord::Correct(std::string text)
{
    // If the row of 月曜 came first, 月药福文 would turn into 月曜福文, which no row corrects.
    for (const Row& row : rows) {
        for (const std::string_view misheard : row.misheard) {
            // An empty form is found at every position, and replaceAll would insert the word
            // without end.
            if (!misheard.empty())
                replaceAll(text, misheard, row.word);
        }
    }
    return text;
}
