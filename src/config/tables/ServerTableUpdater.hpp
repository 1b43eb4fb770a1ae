#pragma once
#include "engine/object/Describe.hpp"
#include "engine/object/Routine.hpp"
#include <optional>

/// For designers: exchanges the text of a balance table with the publisher's service. The log tells of failures.
class ServerTableUpdater : public Object {
public:
    virtual RoutineOf<std::optional<std::string>> GetJsonFromServer(std::string version) = 0;
    /// False when the text has not arrived.
    virtual RoutineOf<bool> SendJsonToServer(std::string version, std::string json) = 0;
};
