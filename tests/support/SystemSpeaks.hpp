#pragma once
#include <cstdlib>
#include <optional>
#include <string>

/// The system's language, for as long as this lives.
class SystemSpeaks {
public:
    explicit SystemSpeaks(const char* code)
    {
        if (const char* const before = std::getenv(variable)) _before = before;
        setenv(variable, code, 1);
    }
    ~SystemSpeaks() { _before ? setenv(variable, _before->c_str(), 1) : unsetenv(variable); }
    SystemSpeaks(const SystemSpeaks&) = delete;
    SystemSpeaks& operator=(const SystemSpeaks&) = delete;

private:
    static constexpr const char* variable = "LANGUAGE";
    std::optional<std::string> _before;
};
