#pragma once
#include <string>

/// For code that finds out that the game cannot start, but runs where nobody would catch an exception. The game ends
/// after this frame; the program then prints the reason in one line, and fails.
class StartFailure {
public:
    static void Raise(std::string reason); ///< only the first reason is printed
    static void ThrowIfRaised();

private:
    std::string _reason;
};
