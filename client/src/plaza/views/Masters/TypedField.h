#pragma once

#include "client/src/plaza/PlazaViewBase.h"

#include <optional>

// A text that a tool needs. A slide up lets the player type it; what he leaves empty stays as it was.
struct TypedField {
    std::string_view name;
    std::string_view label; // before what was typed
    std::int32_t longest = 0;
};
MenuEntry EntryOf(PlazaViewBase& screen, const TypedField& field, std::string& text);

// What was typed as a number. Nothing, and the player hears it, if it is none or the server couldn't be told of it.
std::optional<std::int32_t> NumberIn(Game& game, const std::string& text);
