#pragma once

#include <cstdint>
#include <functional>
#include <map>
#include <memory>
#include <string>
#include <string_view>

namespace prop_data {

// Where the text of a table comes from (an absent file gives an empty text), and who hears of one that cannot be read.
struct TableFiles {
    std::function<std::string(std::string_view table)> read;
    std::function<void(const std::string& error)> report;
};

// Defined in Decode.h, and instantiated in the .cpp that belongs to the rows. Null for a text that does not fit.
template <class T>
std::shared_ptr<const T> decode(std::string_view text);

// The row of a number, or null where nothing is configured.
template <class Row>
const Row* find(const std::map<std::int32_t, Row>& rows, std::int32_t key)
{
    const auto found = rows.find(key);
    return found == rows.end() ? nullptr : &found->second;
}

// One configuration table with named sections. Its file is read and decoded at the first use. A table that is missing
// or broken is reported, counts as empty, and is read again by the next use.
template <class T>
class Document {
public:
    Document(std::shared_ptr<const TableFiles> source, const char* tableName)
        : files(std::move(source)), name(tableName)
    {
    }

    const T& operator*() const
    {
        static const T nothing{};
        return Load() ? *content : nothing;
    }
    const T* operator->() const { return &**this; }

    // Reads the table if that has not been done. False if it cannot be read.
    bool Load() const
    {
        if (content)
            return true;
        const std::string text = files->read(name);
        content = decode<T>(text);
        if (!content)
            files->report("cat not prop_data " + std::string(name) + ":\"" + text + "\"");
        return content != nullptr;
    }

private:
    std::shared_ptr<const TableFiles> files;
    const char* name;
    mutable std::shared_ptr<const T> content;
};

// A configuration table whose rows are keyed by number. What it hands out is used at once and never kept: a renewal of
// the tables drops it.
template <class Row>
class Table {
public:
    Table(std::shared_ptr<const TableFiles> source, const char* tableName) : document(std::move(source), tableName) {}

    bool Load() const { return document.Load(); }

    // In numeric order of their keys.
    const std::map<std::int32_t, Row>& rows() const { return *document; }
    const Row* find(std::int32_t key) const { return prop_data::find(rows(), key); }

    // For tables with two levels of keys, such as a chapter and its stages.
    auto find(std::int32_t key, std::int32_t innerKey) const
    {
        const Row* row = find(key);
        return row ? prop_data::find(*row, innerKey) : nullptr;
    }

private:
    Document<std::map<std::int32_t, Row>> document;
};

} // namespace prop_data
