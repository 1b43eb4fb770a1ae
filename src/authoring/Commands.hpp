#pragma once
#include <filesystem>
#include <iosfwd>
#include <span>
#include <string>

/// What the program does for designers, in place of the game: no window opens and no save is touched.
class Commands {
public:
    using Words = std::span<const std::string>;
    static const char* const help;

    /// `words`: as after the program's name. What it has to tell goes to `out`; a failure is thrown.
    static void Run(Words words, const std::filesystem::path& content, std::ostream& out);

private:
    static void RunTable(Words words, std::ostream& out);
    static void CheckTexts(std::ostream& out);
    static void NumberQuests(std::ostream& out);
    static void SurveyResources(Words objects, std::ostream& out);
};
