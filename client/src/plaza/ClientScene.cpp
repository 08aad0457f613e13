#include "client/src/plaza/ClientScene.h"

#include "base/src/app/appdf.h"

void ClientScene::onEnter()
{
    ViewBase::onEnter();
    game.appdf.regbackKey(*this);
}
