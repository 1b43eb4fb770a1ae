#pragma once
#include "engine/object/Object.hpp"
#include <functional>

/// Writes messages to the standard error stream and to all sinks.
class Log {
public:
    enum class Level { Info, Warning, Error };
    struct Message {
        Level level;
        std::string text;
        std::string context; ///< name of the object that the message is about; may be empty
    };
    using Sink = std::function<void(const Message&)>;

    static void Info(std::string text, const Object* context = nullptr)
    {
        Write(Level::Info, std::move(text), context);
    }
    static void Warning(std::string text, const Object* context = nullptr)
    {
        Write(Level::Warning, std::move(text), context);
    }
    static void Error(std::string text, const Object* context = nullptr)
    {
        Write(Level::Error, std::move(text), context);
    }
    /// An error that may come again in each frame, and must not hide all others: told three times, and again only once
    /// it has stayed away for a while.
    static void Failure(const std::string& text, const Object* context = nullptr);
    /// The sink gets all messages until the running game ends.
    static void AddSink(Sink sink);
    /// Until the running game ends, the standard error stream gets warnings and errors only.
    static void HideInfo();

private:
    static void Write(Level level, std::string text, const Object* context);
};
