# Lists every message that client/src/network/messages/ declares, so that to declare one is enough. A source for each
# header makes the codec of its messages, and List.cpp holds them all by name.
file(GLOB messageHeaders CONFIGURE_DEPENDS client/src/network/messages/*.h)
set_property(DIRECTORY APPEND PROPERTY CMAKE_CONFIGURE_DEPENDS ${messageHeaders})
set(messageFolder ${CMAKE_BINARY_DIR}/messages)
set(messageSources ${messageFolder}/List.cpp)
set(allMessages)
foreach(header ${messageHeaders})
  get_filename_component(feature ${header} NAME_WE)
  file(STRINGS ${header} lines REGEX "^struct [cs]2[cs]_[A-Za-z0-9_]+ ")
  list(TRANSFORM lines REPLACE "^struct ([A-Za-z0-9_]+) .*" "\\1")
  list(APPEND allMessages ${lines})
  list(TRANSFORM lines REPLACE "(.+)" "MESSAGE(\\1)\n")
  list(JOIN lines "" lines)
  file(CONFIGURE OUTPUT ${messageFolder}/${feature}.cpp @ONLY CONTENT
"#include \"client/src/network/MessageList.h\"
#include \"client/src/network/messages/${feature}.h\"

${lines}")
  list(APPEND messageSources ${messageFolder}/${feature}.cpp)
endforeach()

list(SORT allMessages)
list(TRANSFORM allMessages REPLACE "(.+)" "struct \\1;\n" OUTPUT_VARIABLE declarations)
list(TRANSFORM allMessages REPLACE "(.+)" "        &message<\\1>(),\n" OUTPUT_VARIABLE entries)
string(REPLACE ";\n;" ";\n" declarations "${declarations}")
string(REPLACE "\n;" "\n" entries "${entries}")
file(CONFIGURE OUTPUT ${messageFolder}/List.cpp @ONLY CONTENT
"#include \"client/src/network/NetData.h\"

${declarations}
std::span<const MessageType* const> NetData::messages()
{
    static const MessageType* const all[] = {
${entries}    };
    return all;
}
")
