#pragma once
#include <string>

/// The text that programs hand to each other. Without a window it stays within this run of the game.
class Clipboard {
public:
    static std::string GetText(); ///< empty when it holds none
    static void SetText(const std::string& text);

private:
    std::string _text;
};
