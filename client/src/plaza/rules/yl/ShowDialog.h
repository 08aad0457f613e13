#pragma once

#include "base/src/app/views/ShowDialog.h"

namespace yl {

// A question that risks what the player can't get back. He can only confirm it once it has been open for five seconds.
inline void ShowDialog(ViewBase& screen, const std::string& message, DialogAnswer callback,
                       ShowDialogOptions options = {})
{
    options.confirmAfter = 5;
    ::ShowDialog(screen, message, std::move(callback), options);
}

} // namespace yl
