/*
 * Wraps a SQLite connection: Run prepares a statement, binds its values, and collects the rows as
 * text, while errors become exceptions.
 */
#include "sdk/backend/local/Sqlite.hpp"
#include <memory>
#include <sqlite3.h>

Sqlite::Sqlite(const std::filesystem::path& file)
{
    const int result = sqlite3_open(file.c_str(), &_file);
    if (result == SQLITE_OK) return;
    // SQLite may return a handle even when opening fails, and the destructor does not run after a
    // throwing constructor.
    sqlite3_close(_file);
    throw std::runtime_error(file.string() + ": " + sqlite3_errstr(result));
}

Sqlite::~Sqlite() { sqlite3_close(_file); }

void Sqlite::Require(int result) const
{
    if (result != SQLITE_OK && result != SQLITE_DONE) throw std::runtime_error(sqlite3_errmsg(_file));
}

std::vector<Sqlite::Row> Sqlite::Run(const char* statement, std::initializer_list<Value> values)
{
    sqlite3_stmt* prepared = nullptr;
    Require(sqlite3_prepare_v2(_file, statement, -1, &prepared, nullptr));
    // Finalizes the statement on every way out, also when a later step throws.
    const std::unique_ptr<sqlite3_stmt, decltype(&sqlite3_finalize)> owned(prepared, sqlite3_finalize);
    for (int place = 1; const Value& value : values) {
        const auto* const text = std::get_if<std::string_view>(&value);
        // The null destructor tells SQLite not to copy the text, so it must live until Run
        // returns. An empty view may have a null pointer, which would bind NULL instead of an
        // empty text.
        Require(text ? sqlite3_bind_text(prepared, place, text->empty() ? "" : text->data(), int(text->size()), nullptr)
                     : sqlite3_bind_double(prepared, place, std::get<double>(value)));
        ++place;
    }

    std::vector<Row> rows;
    int result;
    while ((result = sqlite3_step(prepared)) == SQLITE_ROW) {
        Row& row = rows.emplace_back();
        for (int column = 0; column < sqlite3_column_count(prepared); ++column) {
            // NULL becomes an empty string, so callers cannot tell the two apart.
            const auto* const text = reinterpret_cast<const char*>(sqlite3_column_text(prepared, column));
            row.emplace_back(text ? text : "", sqlite3_column_bytes(prepared, column));
        }
    }
    Require(result);
    return rows;
}

std::string Sqlite::Find(const char* statement, std::initializer_list<Value> values)
{
    const std::vector<Row> rows = Run(statement, values);
    return rows.empty() ? "" : rows.front().front();
}

// Ignores the result: after some errors SQLite has already ended the transaction itself, and
// ROLLBACK then fails.
void Sqlite::RollBack() { sqlite3_exec(_file, "ROLLBACK", nullptr, nullptr, nullptr); }
