#include "client/src/plaza/store/ServerErrors.h"

#include "base/src/app/MyApp.h"
#include "client/src/external/ExternalFun.h"
#include "client/src/network/NetMgr.h"
#include "client/src/network/messages/Session.h"
#include "client/src/plaza/rules/ENUM.h"
#include "client/src/plaza/store/DataCoreHandle.h"
#include "client/src/plaza/store/XianMenData.h"

using namespace ENUM::MESSAGECODE;

ServerErrors::ServerErrors(Store& store) : StoreSubject(store)
{
    store.Pushes.Keep<s2c_error>([this](const s2c_error& error) {
        if (error.code == LoginOther || error.code == LoginError) {
            game.NetMgr.wsClose(error.msg);
        } else if (error.code == ApplyXianMenDF3) {
            game.DataCoreHandle.XianMenData.club_id = 0;
            ExternalFun::ServerErrorMessage(game.MyApp, "您已被踢出仙门");
            game.DataCoreHandle.XianMenData.Expelled();
        } else if (error.code < s2c_error::firstResult) {
            ExternalFun::ServerErrorMessage(game.MyApp, error.msg);
        }
    });
}
