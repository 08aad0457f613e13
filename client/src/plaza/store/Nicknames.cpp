#include "client/src/plaza/store/Nicknames.h"

#include "base/src/records/Json.h"
#include "client/src/common/BannedWords.h"
#include "client/src/network/NetMgr.h"
#include "client/src/network/messages/Player.h"

#include <algorithm>
#include <utility>

Nicknames::Nicknames(Store& store) : StoreSubject(store)
{
    store.Pushes.Keep<s2c_role_info_nickname>([this](const Received<s2c_role_info_nickname>& rows) {
        for (const s2c_role_info_nickname& row : rows)
            Remember(row.role_id, row.nickname);
        serve();
    });
}

// The server answers in the order of the questions. It may leave out players who are gone.
void Nicknames::serve()
{
    const auto isKnown = [this](std::int32_t role_id) { return NameItem.contains(role_id); };
    std::vector<std::function<void()>> served;
    for (std::size_t index = 0; index < questions.size(); ++index) {
        Question& question = questions[index];
        if (question.callback && (index == 0 || std::ranges::all_of(question.role_ids, isKnown)))
            served.push_back(std::exchange(question.callback, nullptr));
    }
    if (!questions.empty())
        questions.pop_front();
    for (const auto& callback : served)
        callback();
}

void Nicknames::OnInitData()
{
    NameItem.clear();
    NameSendItem.clear();
    questions.clear();
}

std::string Nicknames::FindNameByRoleID(std::int32_t role_id, Form form)
{
    if (role_id == 0)
        return "系统消息";
    if (const auto known = NameItem.find(role_id); known != NameItem.end())
        return form == Form::Masked ? game.BannedWords.checkSensitiveWord(known->second) : known->second;
    if (role_id > 0 && NameSendItem.insert(role_id).second)
        ask({role_id}, nullptr);
    return {};
}

void Nicknames::getRoleNickName(const std::vector<std::int32_t>& role_ids, std::function<void()> callback)
{
    std::vector<std::int32_t> unknown;
    for (const std::int32_t role_id : role_ids)
        if (role_id > 0 && !NameItem.contains(role_id) && std::ranges::find(unknown, role_id) == unknown.end())
            unknown.push_back(role_id);
    if (unknown.empty()) {
        callback();
        return;
    }
    NameSendItem.insert(unknown.begin(), unknown.end());
    ask(std::move(unknown), std::move(callback));
}

void Nicknames::ask(std::vector<std::int32_t> role_ids, std::function<void()> callback)
{
    game.NetMgr.send(c2s_get_nickname_list{.id_list = records::toJson(role_ids)});
    questions.push_back({std::move(role_ids), std::move(callback)});
}
