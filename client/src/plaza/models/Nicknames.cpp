#include "client/src/plaza/models/Nicknames.h"

#include "base/src/records/Json.h"
#include "client/src/common/BannedWords.h"
#include "client/src/network/NetMgr.h"
#include "client/src/network/messages/Player.h"

#include <algorithm>
#include <iterator>

Nicknames::Nicknames(Store& store) : StoreSubject(store)
{
    store.Pushes.Keep<s2c_role_info_nickname>([this](const Received<s2c_role_info_nickname>& rows) {
        for (const s2c_role_info_nickname& row : rows)
            Remember(row.role_id, game.BannedWords.checkSensitiveWord(row.nickname));

        const auto isAnswered = [&rows](const Waiting& each) {
            return rows.empty() || std::ranges::any_of(rows, [&each](const s2c_role_info_nickname& row) {
                       return each.role_ids.contains(row.role_id);
                   });
        };
        const auto answered = std::ranges::stable_partition(waiting, std::not_fn(isAnswered));
        const std::vector<Waiting> served(std::make_move_iterator(answered.begin()),
                                          std::make_move_iterator(answered.end()));
        waiting.erase(answered.begin(), answered.end());
        for (const Waiting& each : served)
            each.callback();
    });
}

void Nicknames::OnInitData()
{
    NameItem.clear();
    NameSendItem.clear();
    waiting.clear();
}

std::string Nicknames::FindNameByRoleID(std::int32_t role_id)
{
    if (role_id == 0)
        return "系统消息";
    if (const auto known = NameItem.find(role_id); known != NameItem.end())
        return known->second;
    if (role_id > 0 && NameSendItem.insert(role_id).second)
        Ask({role_id});
    return {};
}

void Nicknames::getRoleNickName(const std::vector<std::int32_t>& role_ids, std::function<void()> callback)
{
    std::set<std::int32_t> unknown;
    std::ranges::copy_if(role_ids, std::inserter(unknown, unknown.end()),
                         [this](std::int32_t role_id) { return role_id > 0 && !NameItem.contains(role_id); });
    if (unknown.empty()) {
        callback();
        return;
    }
    NameSendItem.insert(unknown.begin(), unknown.end());
    Ask({unknown.begin(), unknown.end()});
    waiting.push_back({std::move(unknown), std::move(callback)});
}

void Nicknames::Ask(const std::vector<std::int32_t>& role_ids)
{
    game.NetMgr.send(c2s_get_nickname_list{.id_list = records::toJson(role_ids)});
}
