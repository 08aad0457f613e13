#pragma once

#include <concepts>
#include <string_view>
#include <type_traits>

// One line in a struct lists its members; the wire codec, JSON, the log and the tests all work from it:
//     struct Item { std::int32_t id = 0; std::int32_t num = 0; FIELDS(id, num) };
#define FIELDS_AGAIN_4(...) FIELDS_AGAIN_3(FIELDS_AGAIN_3(FIELDS_AGAIN_3(FIELDS_AGAIN_3(__VA_ARGS__))))
#define FIELDS_AGAIN_3(...) FIELDS_AGAIN_2(FIELDS_AGAIN_2(FIELDS_AGAIN_2(FIELDS_AGAIN_2(__VA_ARGS__))))
#define FIELDS_AGAIN_2(...) FIELDS_AGAIN_1(FIELDS_AGAIN_1(FIELDS_AGAIN_1(FIELDS_AGAIN_1(__VA_ARGS__))))
#define FIELDS_AGAIN_1(...) __VA_ARGS__
#define FIELDS_NO_ARGS ()
#define FIELDS_EACH(member, ...)                                                                                       \
    visitor(std::string_view(#member), self.member);                                                                   \
    __VA_OPT__(FIELDS_NEXT FIELDS_NO_ARGS(__VA_ARGS__))
#define FIELDS_NEXT() FIELDS_EACH
#define FIELDS(...)                                                                                                    \
    template <class Self, class Visitor>                                                                               \
    static void visit([[maybe_unused]] Self& self, [[maybe_unused]] Visitor&& visitor)                                 \
    {                                                                                                                  \
        __VA_OPT__(FIELDS_AGAIN_4(FIELDS_EACH(__VA_ARGS__)))                                                           \
    }

namespace records {

struct AnyVisitor {
    void operator()(std::string_view, auto&) const {}
};

template <class Type>
concept Record = std::is_class_v<Type> && requires(Type& record)
{
    Type::visit(record, AnyVisitor{});
};

} // namespace records
