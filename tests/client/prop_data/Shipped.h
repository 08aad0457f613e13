#pragma once

#include "base/src/records/Json.h"
#include "client/src/prop_data/szCurList.h"
#include "platform/common/WholeFile.h"
#include "platform/scripted/Files.h"

#include <gtest/gtest.h>

template <class Row>
using Rows = std::map<std::int32_t, Row>;

// By its path below client/res.
inline std::string shippedFile(const std::string& path)
{
    return platform::readWhole(scripted::projectFolder() / "client/res" / path).value_or("");
}

// The tables as they are shipped. One that cannot be read fails the test.
inline szCurList shippedTables()
{
    return szCurList({scripted::shippedTable, [](const std::string& error) { ADD_FAILURE() << error.substr(0, 200); }});
}

// Every member of the file must come through its record unchanged; defaults may join it.
inline void expectKept(const records::json::value& file, const records::json::value& record, const std::string& path)
{
    if (const auto* members = file.if_object()) {
        for (const auto& [name, member] : *members) {
            const auto* kept = record.is_object() ? record.get_object().if_contains(name) : nullptr;
            if (!kept)
                ADD_FAILURE() << path << "/" << name << " is lost";
            else
                expectKept(member, *kept, path + "/" + std::string(name));
        }
    } else if (const auto* list = file.if_array()) {
        ASSERT_TRUE(record.is_array() && record.get_array().size() == list->size()) << path;
        for (std::size_t index = 0; index < list->size(); ++index)
            expectKept((*list)[index], record.get_array()[index], path + "/" + std::to_string(index));
    } else {
        EXPECT_EQ(file, record) << path;
    }
}

// `Content` is what the loader decodes: a map of rows, or a record of sections.
template <class Content>
void expectReadWhole(const std::string& table)
{
    const std::string text = scripted::shippedTable(table);
    const auto content = prop_data::decode<Content>(text);
    ASSERT_TRUE(content) << table;
    expectKept(*records::parse(text), records::write(*content), table);
}
