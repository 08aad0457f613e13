#pragma once

// Walks through a text that may hold JSON, and knows whether it is inside a quoted text.
class Quotes {
public:
    bool inside(char next)
    {
        const bool wasQuoted = isQuoted;
        if (next == '"' && !isEscaped)
            isQuoted = !isQuoted;
        isEscaped = isQuoted && next == '\\' && !isEscaped;
        return wasQuoted || isQuoted;
    }

private:
    bool isQuoted = false;
    bool isEscaped = false;
};
