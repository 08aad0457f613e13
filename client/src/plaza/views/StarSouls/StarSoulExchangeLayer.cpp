#include "client/src/plaza/views/StarSouls/StarSoulExchangeLayer.h"

#include "client/src/plaza/store/DataCoreHandle.h"
#include "client/src/plaza/store/StarSoulExchangeDataHandle.h"
#include "client/src/plaza/views/StarSouls/StarSoulListLayer.h"

void StarSoulExchangeLayer::onEnter()
{
    PlazaViewBase::onEnter();
    ShowMenu({.Num_H = 7}, [this] {
        const StarSoulExchangeData& data = game.DataCoreHandle.StarSouls.Own;
        return Menu{
            {FormatText("目前你每天可交换%d个星魂，今天还可以交换%d个，提升vip每天可交换更多星魂", data.TotalNum,
                        data.RestNum())},
            {"设置我要交换的星魂", [this] { Open<StarSoulListLayer>(StarSoulListLayer::wanted); }},
            {"设置我能交换的星魂", [this] { Open<StarSoulListLayer>(StarSoulListLayer::shelf); }},
            {"星魂交换说明：1：每位掌控者每天可交换3个星魂，提升vip等级可增加交换数量。"
             "2：每天交换同1星魂的数量有限制，具体是每天可交换的次数除以三，小数向上取整。"},
        };
    });
}
