#pragma once
#include <string>

/// Text on the system's clipboard. Without a window, the text stays within this run of the game.
class Clipboard {
public:
    static std::string GetText(); ///< empty when the clipboard holds no text
    static void SetText(const std::string& text);

private:
    std::string _text;
};
