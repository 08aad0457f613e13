/*
 * Makes up JSON values from the description of a wire type. value() handles one type and calls
 * itself or list() for what is nested in it, down to plain numbers and texts. All draws come from
 * one generator, so the same seed and order of calls give the same values again.
 */
#pragma once

#include "client/src/network/MessageJson.h"

#include <boost/json.hpp>

#include <random>

// JSON for any declared message, with a value in every field.
class AnyMessage {
public:
    explicit AnyMessage(unsigned seed) : random(seed) {}

    boost::json::value value(const WireType& type)
    {
        switch (type.form) {
        case WireForm::Boolean:
            return whole(0, 1) == 1;
        case WireForm::Byte:
            return whole(0, 255);
        case WireForm::Short:
            return whole(-32768, 32767);
        case WireForm::UShort:
            return whole(0, 65535);
        case WireForm::UInt32:
        case WireForm::VUInt32:
            return whole(0, 4294967295);
        case WireForm::Int32:
        case WireForm::VInt32:
            return whole(-2147483648, 2147483647);
        case WireForm::Int64:
        case WireForm::VInt64:
            return whole(INT64_MIN, INT64_MAX);
        case WireForm::UInt64:
        case WireForm::VUInt64:
            // Stops at half the range, since whole() draws signed numbers.
            return whole(0, INT64_MAX);
        case WireForm::Float:
        case WireForm::Double:
            // The half keeps it a fraction, and at this size a float holds it exactly.
            return static_cast<double>(whole(-9999, 9999)) + 0.5;
        case WireForm::VString:
            // The upper bound has to follow the number of texts below.
            return boost::json::string(texts[whole(0, 3)]);
        case WireForm::String:
            return boost::json::string(type.count, 'x');
        case WireForm::Optional:
            // Never left out, so a type that contains itself through an optional would not come to
            // an end.
            return value(*type.element);
        case WireForm::Array:
            return list(*type.element, static_cast<std::size_t>(whole(0, 4)));
        case WireForm::Repeated:
            // Exactly as many as the type says, unlike an array, which may be empty.
            return list(*type.element, type.count);
        case WireForm::Table: {
            boost::json::object record;
            for (const MsgFieldSpec& field : type.schema().fields)
                record[boost::json::string_view(field.k.data(), field.k.size())] = value(*field.t);
            return record;
        }
        }
        return nullptr;
    }

    boost::json::array list(const WireType& element, std::size_t count)
    {
        boost::json::array result;
        while (result.size() < count)
            result.push_back(value(element));
        return result;
    }

    std::int64_t whole(std::int64_t least, std::int64_t most)
    {
        return std::uniform_int_distribution<std::int64_t>(least, most)(random);
    }

private:
    static constexpr const char* texts[] = {"", "abc", "张三！", R"({"1":[2]})"};
    std::mt19937 random;
};
