#include "platform/desktop/StackTrace.h"

#define BOOST_STACKTRACE_LINK // the library that knows names and lines
#include <boost/stacktrace.hpp>

#include <array>
#include <exception>

#include <dlfcn.h>

namespace {

struct Throw {
    std::array<const void*, 64> frames{};
};

thread_local Throw lastThrow;

} // namespace

// Every throw passes through here on its way to the C++ runtime: once it is caught, its calls are gone.
extern "C" [[noreturn]] void __cxa_throw(void* exception, void* type, void (*destroy)(void*))
{
    using Function = void (*)(void*, void*, void (*)(void*));
    static const auto runtime = reinterpret_cast<Function>(dlsym(RTLD_NEXT, "__cxa_throw"));
    boost::stacktrace::safe_dump_to(1, lastThrow.frames.data(), sizeof lastThrow.frames);
    runtime(exception, type, destroy);
    std::terminate();
}

namespace platform {

std::string stackTrace()
{
    if (std::current_exception() == nullptr)
        return {};
    return boost::stacktrace::to_string(
        boost::stacktrace::stacktrace::from_dump(lastThrow.frames.data(), sizeof lastThrow.frames));
}

} // namespace platform
