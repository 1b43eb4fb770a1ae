#include "authoring/Commands.hpp"
#include "engine/Engine.hpp"
#include "engine/data/Assets.hpp"
#include "engine/platform/Folders.hpp"

const char* const Commands::help = R"(
For designers; CONFIG is a table's asset, FILE is JSON or CSV:

  table export CONFIG FILE [--add | --update]   write the authored values into FILE
  table try CONFIG FILE                         show the rows that FILE would change
  table get CONFIG FILE                         fetch FILE from the publisher's service
  table send CONFIG FILE                        send it there
  texts                                         find texts without a key or translation, and letters without a shape
  quest-numbers                                 number the quests for the reports
  resources [OBJECT ...]                        add up what all nodes drop, or those below these objects
)";

void Commands::Run(Words words, const std::filesystem::path& content, std::ostream& out)
{
    Engine engine;
    Folders::Set(content, std::filesystem::temp_directory_path() / "settlement-authoring");
    Assets::Load();
    if (words.front() == "table") return RunTable(words.subspan(1), out);
    if (words.front() == "texts" && words.size() == 1) return CheckTexts(out);
    if (words.front() == "quest-numbers" && words.size() == 1) return NumberQuests(out);
    if (words.front() == "resources") return SurveyResources(words.subspan(1), out);
    throw std::invalid_argument("Unknown command " + words.front() + "; try --help");
}
