#include "client/src/plaza/views/Battle/BattleReport.h"

#include "client/src/common/Format.h"

#include <algorithm>

bool BattleReport::Add(const s2c_battle_info& step)
{
    const bool isNewWave = step.cur_wave > wave;
    if (isNewWave)
        lines.push_back(FormatText("第%d波", step.cur_wave + 1));
    wave = std::max(wave, step.cur_wave);
    if (step.cur_round >= 1 && step.cur_round > round)
        lines.push_back(FormatText("第%d回合", step.cur_round + 1));
    round = step.cur_round;
    if (!step.zhanbao.empty())
        lines.push_back(step.zhanbao);
    return isNewWave;
}
