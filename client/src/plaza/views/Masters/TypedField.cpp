/*
 * Gives the tool screens entries for typing a text, and reads such texts as numbers.
 */
#include "client/src/plaza/views/Masters/TypedField.h"

#include "base/src/app/views/ShowDialog.h"
#include "base/src/records/Json.h"
#include "client/src/external/AskText.h"

MenuEntry EntryOf(PlazaViewBase& screen, const TypedField& field, std::string& text)
{
    // The text is held by reference, so it must outlive the entry, as a member of the screen does;
    // the field is copied, since callers pass a temporary.
    const auto type = [&screen, &text, field] {
        AskText(screen, {.title = std::string(field.name), .max = field.longest, .isLine = true},
                [&screen, &text](const std::string& typed) {
                    if (!typed.empty())
                        text = typed;
                    screen.TellEntry();
                });
    };
    return {text.empty() ? FormatText("上滑输入%s", field.name) : FormatText("%s：%s", field.label, text), type};
}

std::optional<std::int32_t> NumberIn(Game& game, const std::string& text)
{
    // Negative numbers are refused like texts that aren't numbers, but 0 passes.
    const std::optional<std::int32_t> number = records::keyNumber<std::int32_t>(text);
    if (number && *number >= 0)
        return number;
    showToast(game, "请输入正确的数字");
    return std::nullopt;
}
