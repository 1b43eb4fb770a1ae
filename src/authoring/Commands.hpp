#pragma once
#include <filesystem>
#include <iosfwd>
#include <span>
#include <string>

/// The commands for designers, such as `table` and `texts`. They run instead of the game: no window opens and no save
/// is touched.
class Commands {
public:
    using Words = std::span<const std::string>;

    /// `words`: what was typed after the program's name. `out` gets the answer. Throws when the command fails.
    static void Run(Words words, const std::filesystem::path& content, std::ostream& out);

private:
    static void RunTable(Words words, std::ostream& out);
    static void CheckTexts(std::ostream& out);
    static void NumberQuests(std::ostream& out);
    static void SurveyResources(Words objects, std::ostream& out);
};
