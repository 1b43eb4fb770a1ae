#pragma once
#include <string>

/// The start cannot succeed, and whoever finds that out has nobody to throw to. The game ends after this frame; the
/// program then says why, in one line, and fails.
class StartFailure {
public:
    static void Raise(std::string reason); ///< the first one counts
    static void ThrowIfRaised();

private:
    std::string _reason;
};
