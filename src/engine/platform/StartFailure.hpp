#pragma once
#include <string>

/// Reports that the game cannot start, from code whose exceptions would only be logged. The game ends after this frame;
/// then the program prints the reason in one line and exits with an error.
class StartFailure {
public:
    static void Raise(std::string reason); ///< only the first reason is printed
    static void ThrowIfRaised();

private:
    std::string _reason;
};
