/*
 * Starts an engine on the given content and hands the remaining words to the command that the
 * first word names.
 */
#include "authoring/Commands.hpp"
#include "engine/Engine.hpp"
#include "engine/data/Assets.hpp"
#include "engine/platform/Folders.hpp"

void Commands::Run(Words words, const std::filesystem::path& content, std::ostream& out)
{
    Engine engine;
    Folders::Set(content, std::filesystem::temp_directory_path() / "settlement-authoring");
    Assets::Load();
    // `words` must hold at least one word. "texts" and "quest-numbers" stand alone: with more
    // words they end as unknown.
    if (words.front() == "table") return RunTable(words.subspan(1), out);
    if (words.front() == "texts" && words.size() == 1) return CheckTexts(out);
    if (words.front() == "quest-numbers" && words.size() == 1) return NumberQuests(out);
    if (words.front() == "resources") return SurveyResources(words.subspan(1), out);
    throw std::invalid_argument("Unknown command " + words.front() + "; try --help");
}
