// Lays the films of two versions side by side, and tells what has changed for a player: see `tools/changes`.
#include "Benchmark.hpp"
#include "PictureDifference.hpp"
#include "engine/data/Json.hpp"
#include "engine/platform/Files.hpp"
#include <algorithm>
#include <cstdio>
#include <future>
#include <set>

namespace {

namespace fs = std::filesystem;

/// Amounts and timers change all the time.
std::string WithoutNumbers(std::string text)
{
    std::erase_if(text, [](unsigned char letter) { return std::isdigit(letter); });
    return text;
}

struct Change {
    std::string text;
    std::string where{};        ///< a task, or the title of a window
    std::string key = text;     ///< tells whether two changes are the same
    std::string news = key;     ///< key of the line that `AddNews` may have for it
    fs::path before{}, after{}; ///< pictures; may be empty
};

/// Each change once, with all places at which it is met.
class ChangeList {
public:
    void Add(const Change& change)
    {
        const std::string key = WithoutNumbers(change.key), news = WithoutNumbers(change.news);
        const auto known =
            std::ranges::find_if(_lines, [&](const Line& line) { return line.key == key || line.key == news; });
        Line& line = known != _lines.end() ? *known : _lines.emplace_back(key, change);
        if (line.change.after.empty()) line.change.before = change.before, line.change.after = change.after;
        if (std::ranges::count(line.places, change.where) == 0) line.places.push_back(change.where);
    }

    void Print() const
    {
        for (const Line& line : _lines) std::puts(line.Write().c_str());
        if (_lines.empty()) std::puts("Nothing has changed for a player.");
    }

    void WritePage(const fs::path& file) const
    {
        std::string page = "<!doctype html><meta charset=utf-8><title>Changes</title><style>img{max-width:48%}</style>";
        for (const Line& line : _lines) {
            page += "<h2>" + line.Write() + "</h2>\n";
            for (const fs::path& picture : {line.change.before, line.change.after})
                if (!picture.empty())
                    page += "<img src=\"" + fs::relative(picture, file.parent_path()).string() + "\">\n";
        }
        Files::Write(file, page);
    }

private:
    struct Line {
        std::string key;
        Change change;
        std::vector<std::string> places{};

        std::string Write() const
        {
            constexpr std::size_t named = 3;
            std::string text = change.text;
            for (std::size_t i = 0; i < std::min(places.size(), named); ++i) text += (i == 0 ? ": " : ", ") + places[i];
            return places.size() > named ? text + " and " + std::to_string(places.size() - named) + " more" : text;
        }
    };
    std::vector<Line> _lines;
};

bool IsWindow(const Json& look) { return !std::isdigit(look.Find("name")->AsText().front()); }

/// One task, as a version has filmed it.
struct Film {
    explicit Film(const fs::path& folder)
        : folder(folder), task(folder.filename().string().substr(4)),
          content(Json::Parse(Files::Read(folder / "film.json")))
    {}
    const std::vector<Json>& Get(std::string_view list) const { return content.Find(list)->Items(); }
    /// Of which two seconds each are filmed.
    int GetLength() const { return 2 * int(std::ranges::count_if(Get("looks"), std::not_fn(IsWindow))); }

    fs::path folder;
    std::string task; ///< its name
    Json content;
};

using Films = std::vector<Film>;

Films ReadFilms(const fs::path& folder)
{
    std::set<fs::path> tasks;
    for (const auto& entry : fs::directory_iterator(folder))
        if (entry.is_directory()) tasks.insert(entry.path());
    return {tasks.begin(), tasks.end()};
}

/// What this version could show, though perhaps he never comes by just then.
std::set<std::string> ReadTexts(const fs::path& folder)
{
    const Json content = Json::Parse(Files::Read(folder / "texts.json"));
    std::set<std::string> texts;
    for (const auto& [key, text] : content.Members()) texts.insert('"' + WithoutNumbers(text.AsText()) + '"');
    return texts;
}

/// Tells what stands in this list of a film, and nowhere in those of the other version.
void AddNews(const Films& films, const Films& others, std::string_view list, const std::string& start,
             ChangeList& changes, std::set<std::string> known = {})
{
    for (const Film& film : others)
        for (const Json& entry : film.Get(list)) known.insert(WithoutNumbers(entry.AsText()));
    for (const Film& film : films)
        for (const Json& entry : film.Get(list))
            if (!known.contains(WithoutNumbers(entry.AsText())))
                changes.Add({start + entry.AsText(), film.task, entry.AsText()});
}

/// Tells the sounds of which some part is louder or shriller than before.
void AddSounds(const fs::path& before, const fs::path& after, ChangeList& changes)
{
    constexpr int audible = 300; // of 32767
    const Json old = Json::Parse(Files::Read(before / "sounds.json")),
               now = Json::Parse(Files::Read(after / "sounds.json"));
    for (const auto& [name, description] : now.Members()) {
        const Json* const known = old.Find(name);
        if (!known) continue;
        const auto isClose = [](const Json& a, const Json& b) {
            return std::abs(a.AsInt() - b.AsInt()) <= audible + std::abs(a.AsInt()) / 10;
        };
        if (!std::ranges::equal(known->Items(), description.Items(), isClose))
            changes.Add({"Sounds made otherwise", name});
    }
}

struct Thing {
    std::string name, kind, look; ///< see `ListFilmedThings`
    PictureDifference::Place place;
};

std::vector<Thing> ListThings(const Json& look)
{
    std::vector<Thing> things;
    for (const Json& thing : look.Find("things")->Items()) {
        const auto& part = thing.Items();
        if (part[0].AsText().empty()) continue;
        things.push_back({part[0].AsText(),
                          part[1].AsText(),
                          part[2].AsText(),
                          {part[3].AsInt(), part[4].AsInt(), part[5].AsInt(), part[6].AsInt()}});
    }
    std::ranges::sort(things, {}, &Thing::look);
    return things;
}

/// For each spot that differs, the thing whose place fits best. What is the same in both versions can't be the cause.
std::vector<Thing> FindDifferences(PictureDifference difference, const Json& before, const Json& after)
{
    if (!difference.IsVisible()) return {};
    const std::vector<Thing> old = ListThings(before), now = ListThings(after);
    std::vector<Thing> changed, found;
    std::ranges::set_symmetric_difference(old, now, std::back_inserter(changed), {}, &Thing::look, &Thing::look);
    while (difference.IsVisible()) {
        constexpr float weightOfTexts = 4; // they tell most
        const auto match = [&](const Thing& thing) {
            return difference.Match(thing.place) * (thing.name.front() == '"' ? weightOfTexts : 1);
        };
        const auto best = std::ranges::max_element(changed, {}, match);
        if (best == changed.end() || match(*best) == 0) {
            const bool isEverywhere = difference.IsLarge() || now.empty();
            const std::string near = isEverywhere ? "" : std::ranges::max_element(now, {}, match)->name;
            found.push_back({isEverywhere ? "Everything" : "Something near " + near, "Something", {}, {}});
            break;
        }
        found.push_back(*best);
        difference.Forget(best->place);
    }
    return found;
}

/// Frames of a look in which it is clearly louder than in the other's. On another thread a sound is made some frames
/// sooner or later.
int CountLouder(const Json& look, const Json& than)
{
    constexpr int clearly = 20, silence = -500; // tenths of a decibel
    constexpr int late = 3;                     // frames
    const auto& mine = look.Find("loudness")->Items();
    const auto& others = than.Find("loudness")->Items();
    int count = 0;
    for (int i = 0; i < int(mine.size()); ++i) {
        int loudest = silence;
        for (int k = std::max(i - late, 0); k <= std::min(i + late, int(others.size()) - 1); ++k)
            loudest = std::max(loudest, others[k].AsInt());
        count += mine[i].AsInt() > loudest + clearly;
    }
    return count;
}

/// Empty when the task takes about as long as before.
std::string CompareLength(const Film& before, const Film& after)
{
    constexpr int noticeable = 10; // seconds
    const int longer = after.GetLength() - before.GetLength();
    if (std::abs(longer) < noticeable) return {};
    return "Takes " + std::to_string(std::abs(longer)) + (longer > 0 ? " s longer" : " s less");
}

std::vector<Change> CompareFilms(const Film& before, const Film& after)
{
    constexpr int shortest = 4; // frames
    std::vector<Change> changes;
    const std::string length = CompareLength(before, after);
    if (!length.empty()) changes.push_back({length, after.task});
    bool isSameGame = true, isComparable = true;
    const auto nameOf = [](const Json& look) { return look.Find("name")->AsText(); };
    for (const Json& now : after.Get("looks")) {
        const std::string name = nameOf(now);
        const bool isWindow = IsWindow(now);
        const auto old = std::ranges::find(before.Get("looks"), name, nameOf);
        if (old == before.Get("looks").end() || !(isWindow || isComparable)) continue;

        const fs::path oldPicture = before.folder / (name + ".png"), newPicture = after.folder / (name + ".png");
        const auto add = [&](Change change) {
            change.where = isWindow ? name : after.task;
            change.before = oldPicture, change.after = newPicture;
            changes.push_back(std::move(change));
        };
        const PictureDifference difference(oldPicture, newPicture);
        isSameGame &= *old->Find("course") == *now.Find("course");
        if (!isWindow && !isSameGame) {
            isComparable = !difference.IsVisible(); // from then on, all pictures differ
            if (!isComparable) add({length.empty() ? "Goes on differently" : length});
            continue;
        }
        for (const Thing& thing : FindDifferences(difference, *old, now))
            add({.text = thing.name + " looks different", .key = thing.kind, .news = thing.name});
        if (isWindow) continue; // its sounds are not filmed
        if (CountLouder(now, *old) >= shortest) add({"Louder"});
        if (CountLouder(*old, now) >= shortest) add({"Quieter"});
    }
    return changes;
}

}

/// Of the films in the folders BEFORE and AFTER. The file PAGE gets the pictures, too.
WORKLOAD(TellChanges, "changes")
{
    const fs::path beforeFolder = std::getenv("BEFORE"), afterFolder = std::getenv("AFTER");
    const Films before = ReadFilms(beforeFolder), after = ReadFilms(afterFolder);
    std::vector<std::future<std::vector<Change>>> comparisons;
    for (std::size_t i = 0; i < after.size(); ++i)
        comparisons.push_back(std::async(std::launch::async, CompareFilms, std::cref(before[i]), std::cref(after[i])));
    ChangeList changes;
    AddNews(after, before, "log", "In the log: ", changes);
    AddNews(after, before, "texts", "New to read: ", changes, ReadTexts(beforeFolder));
    AddNews(before, after, "texts", "No longer to read: ", changes, ReadTexts(afterFolder));
    AddNews(after, before, "sounds", "New to hear: ", changes);
    AddNews(before, after, "sounds", "No longer to hear: ", changes);
    AddSounds(beforeFolder, afterFolder, changes);
    for (std::size_t i = 0; i < after.size(); ++i)
        for (const Change& change : comparisons[i].get()) changes.Add(change);
    changes.Print();
    changes.WritePage(std::getenv("PAGE"));
}
