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
    /// One statement; the values are bound to its question marks.
    std::vector<Row> Run(const char* statement, std::initializer_list<Value> values = {});
    /// The first column of its first row; empty when there is none.
    std::string Find(const char* statement, std::initializer_list<Value> values);

    /// Keeps all that `work` does, or nothing when it throws.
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
