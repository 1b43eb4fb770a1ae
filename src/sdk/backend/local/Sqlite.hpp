#pragma once
#include <filesystem>
#include <string>
#include <variant>
#include <vector>

struct sqlite3;

/// One database file, for one thread at a time. Whatever fails throws std::runtime_error.
class Sqlite {
public:
    explicit Sqlite(const std::filesystem::path& file);
    Sqlite(const Sqlite&) = delete;
    ~Sqlite();

    using Value = std::variant<std::string_view, double>;
    using Row = std::vector<std::string>;
    /// Runs one statement. Its question marks stand for the values.
    std::vector<Row> Run(const char* statement, std::initializer_list<Value> values = {});
    /// Runs a statement and returns the first column of the first row; empty when there is no row.
    std::string Find(const char* statement, std::initializer_list<Value> values);

    /// Runs `work` as one transaction: when it throws, the database stays as it was.
    template <class Work> auto Transact(const Work& work)
    {
        Run("BEGIN");
        try {
            auto result = work();
            Run("COMMIT");
            return result;
        } catch (...) {
            RollBack();
            throw;
        }
    }

private:
    void Require(int result) const;
    void RollBack();

    sqlite3* _file = nullptr;
};
