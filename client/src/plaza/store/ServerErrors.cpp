#include "client/src/plaza/store/ServerErrors.h"

#include "base/src/app/MyApp.h"
#include "client/src/external/ExternalFun.h"
#include "client/src/network/NetMgr.h"
#include "client/src/network/messages/Session.h"
#include "client/src/plaza/rules/ENUM.h"

using namespace ENUM::MESSAGECODE;

ServerErrors::ServerErrors(Store& store) : StoreSubject(store)
{
    store.Pushes.Keep<s2c_error>([this](const s2c_error& error) {
        if (error.code == LoginOther || error.code == LoginError) {
            game.NetMgr.wsClose(error.msg);
        } else if (error.code < s2c_error::firstResult) {
            ExternalFun::ServerErrorMessage(game.MyApp, error.msg);
        }
    });
}
