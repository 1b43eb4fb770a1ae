/*
 * Moves a config's table between three places: the game's objects, a designer's file in JSON or
 * CSV, and the remote service. `RunTable` finds the config, builds a `TableCommand` and calls one
 * of its public methods. All of them work on the config's single `ITable`, which is cleared and
 * refilled at each step, so the order of reading, exporting and writing matters. Errors in the log
 * while a table is read make the command fail before anything is written or sent.
 */
#include "authoring/Commands.hpp"
#include "config/tables/TableConfigBase.hpp"
#include "engine/Engine.hpp"
#include "engine/data/Assets.hpp"
#include "engine/data/Json.hpp"
#include "engine/platform/Files.hpp"
#include "engine/platform/Log.hpp"
#include <ostream>
#include <thread>

namespace {

/// A table's asset, and the file in which a designer works on it.
class TableCommand {
public:
    TableCommand(ConfigBase& config, std::filesystem::path file)
        : _config(config), _table(config.GetTable()), _file(std::move(file))
    {
        if (IsCsv() && !_table.SupportCSV()) throw std::invalid_argument(config.name + " has no form in CSV");
        if (!config._editorUpdateDataBehaviour || !config._serverUpdateDataBehaviour)
            throw std::invalid_argument(config.name + " lacks one of its two updaters");
        Log::AddSink([errors = _errors](const Log::Message& line) { *errors += line.level == Log::Level::Error; });
    }

    void Export(InsertType type)
    {
        // The rows of an existing file come in first, so that the export can add to them or update
        // them as `type` says.
        if (std::filesystem::exists(_file)) Read();
        _config._editorUpdateDataBehaviour->Export(_table, type);
        Write();
    }

    void Try(std::ostream& out)
    {
        // `ExportRows` clears the shared table, so this snapshot has to be taken before the file
        // is read, and the file's rows have to be copied before the second snapshot. The import
        // changes the objects between the two. The file itself is not written.
        const Json before = ExportRows();
        Read();
        const Json asked = Rows();
        _config._editorUpdateDataBehaviour->ImportToSource(_table);
        const Json after = ExportRows();
        NameWhatNothingReads(asked, before, after, out);
        // Prints rows that are new or whose written form has changed, with the values that the
        // objects really took over.
        for (const auto& [key, row] : after.Members())
            if (const Json* old = before.Find(key); !old || old->Write() != row.Write())
                out << key << ": " << row.Write() << '\n';
    }

    void Get()
    {
        const std::optional<std::string> body =
            WaitFor(_config._serverUpdateDataBehaviour->GetJsonFromServer(_config.Version()));
        if (!body) throw std::runtime_error("The table has not come");
        const Json answer = Json::Parse(*body);
        // The service may wrap the table as {"Value": "..."}, the form in which it is sent. If
        // there is no such text, the whole answer is taken for the table.
        const Json* const value = answer.Is(Json::Kind::Object) ? answer.Find("Value") : nullptr;
        // The answer is read as JSON whatever the file's form; `Write` then turns it into CSV if
        // the file asks for that. A faulty answer throws here, so the old file stays.
        Import(&ITable::ImportJSON, value && value->Is(Json::Kind::Text) ? value->AsText() : *body);
        Write();
    }

    void Send()
    {
        Read();
        // Sends what the table has made of the file, so a CSV file also arrives as JSON.
        if (!WaitFor(_config._serverUpdateDataBehaviour->SendJsonToServer(_config.Version(), _table.ExportJSON())))
            throw std::runtime_error("The table has not arrived");
    }

private:
    bool IsCsv() const { return _file.extension() == ".csv"; }

    void Read() { Import(IsCsv() ? &ITable::ImportCSV : &ITable::ImportJSON, Files::Read(_file)); }

    /// Some tables only log what they can't read, as suits a running game. What is left of such a text must reach
    /// neither the file nor the service.
    void Import(void (ITable::*read)(std::string_view), const std::string& text)
    {
        *_errors = 0;
        _table.ClearData();
        (_table.*read)(text);
        // Relies on the sink from the constructor. Any error logged during the read counts,
        // whoever logged it.
        if (*_errors > 0) throw std::runtime_error("That is no sound table for " + _config.name);
    }

    void Write() const
    {
        std::string text;
        // The single JSON text is put into a list of one so that both forms can share the loop.
        for (const std::string& line : IsCsv() ? _table.ExportCSV() : std::vector{_table.ExportJSON()})
            text += line + '\n';
        Files::Write(std::filesystem::absolute(_file), text);
    }

    /// The running game passes over it in silence, since a newer game may know it.
    static void NameWhatNothingReads(const Json& asked, const Json& before, const Json& after, std::ostream& out)
    {
        for (const auto& [key, row] : asked.Members()) {
            const Json *const old = before.Find(key), *const now = after.Find(key);
            if (!old && !now) out << key << ": nothing has this name\n";
            // A column counts as known if either snapshot has it, so one that appears only through
            // the import is not reported. For an unknown row its name is enough, and its columns
            // are passed over.
            for (const auto& [column, cell] : row.Members())
                if ((old || now) && !(old && old->Find(column)) && !(now && now->Find(column)))
                    out << key << ": nothing reads " << column << '\n';
        }
    }

    /// Returns the values that the objects hold now.
    Json ExportRows()
    {
        _table.ClearData();
        _config._editorUpdateDataBehaviour->Export(_table, InsertType::AddOrUpdate);
        return Rows();
    }

    /// Returns the table's rows by their keys.
    Json Rows() const
    {
        // Some tables hold a list: {"_list": [{"name": "axe", "price": 5}]} becomes {"axe":
        // {"name": "axe", "price": 5}}. There each row needs a text called "name". Other tables
        // are taken as already keyed.
        Json rows = Json::Parse(_table.ExportJSON());
        const Json* const list = rows.Find("_list");
        if (!list) return rows;
        Json byName = Json::Object();
        for (const Json& row : list->Items()) byName.Set(row.Find("name")->AsText(), row);
        return byName;
    }

    template <class T> static Routine Keep(RoutineOf<T> work, std::optional<T>* result)
    {
        *result = co_await std::move(work);
    }

    template <class T> static T WaitFor(RoutineOf<T> work)
    {
        // Seconds; the request itself gives up earlier.
        constexpr std::chrono::duration<double> frame(0.005), longest(40);
        // Stays empty while the work runs. For `Get`, `T` is itself an optional: an empty outer
        // one means unfinished, an empty inner one means failed.
        std::optional<T> result;
        StartRoutine(Engine::Get(), Keep(std::move(work), &result));
        // No game loop runs here, so the frames that move the routine on are run by hand: 40 s at
        // 0.005 s each, about 8000 rounds. When time is up, `T{}` is returned, which is nothing
        // for `Get` and false for `Send`, and both take that as a failure.
        for (auto waited = frame; !result && waited < longest; waited += frame) {
            std::this_thread::sleep_for(frame);
            Engine::Get().RunFrame(frame.count());
        }
        return result.value_or(T{});
    }

    ConfigBase& _config;
    ITable& _table;
    std::filesystem::path _file;
    /// Counts errors for the log, which outlives this command.
    const std::shared_ptr<int> _errors = std::make_shared<int>();
};

}

void Commands::RunTable(Words words, std::ostream& out)
{
    if (words.size() != 3 && words.size() != 4)
        throw std::invalid_argument("table needs what to do, CONFIG and FILE; try --help");
    ConfigBase* const config = Assets::Find<ConfigBase>(words[1]);
    if (!config) throw std::invalid_argument("There is no table config " + words[1]);
    TableCommand command(*config, words[2]);
    // The option comes last but is joined to the verb: export, CONFIG, FILE, --add gives "export
    // --add". An option after another verb, as in "try --add", matches nothing and throws.
    const std::string asked = words.size() == 3 ? words[0] : words[0] + " " + words[3];
    if (asked == "export") return command.Export(InsertType::AddOrUpdate);
    if (asked == "export --add") return command.Export(InsertType::AddOnly);
    if (asked == "export --update") return command.Export(InsertType::UpdateOnly);
    if (asked == "try") return command.Try(out);
    if (asked == "get") return command.Get();
    if (asked == "send") return command.Send();
    throw std::invalid_argument("Unknown command table " + asked + "; try --help");
}
