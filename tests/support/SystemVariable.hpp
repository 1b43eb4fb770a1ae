#pragma once
#include <cstdlib>
#include <optional>
#include <string>

/// Another value for a variable of the system, such as its "LANGUAGE", for as long as this lives.
class SystemVariable {
public:
    SystemVariable(const char* name, const std::string& value) : _name(name)
    {
        if (const char* const before = std::getenv(name)) _before = before;
        setenv(name, value.c_str(), 1);
    }
    ~SystemVariable() { _before ? setenv(_name, _before->c_str(), 1) : unsetenv(_name); }
    SystemVariable(const SystemVariable&) = delete;
    SystemVariable& operator=(const SystemVariable&) = delete;

private:
    const char* const _name;
    std::optional<std::string> _before;
};
