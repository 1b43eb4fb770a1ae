#pragma once
#include <stdexcept>
#include <string>

/// One request to the backend. It looks the same whether a real host or the `LocalBackend` answers.
struct BackendRequest {
    std::string method{};
    std::string target{}; ///< path and query, percent-encoded
    std::string body{};   ///< JSON, or empty
    std::string authorization{};

    /// Appends "name=value" to the target, percent-encoded.
    void AddQuery(std::string_view name, std::string_view value);
};

/// Thrown when a call has failed. The message never holds a key, a token or what the server has said.
struct BackendError : std::runtime_error {
    static constexpr int BadRequest = 400, Unauthorized = 401, NotFound = 404, Conflict = 409, ServerFault = 500;

    BackendError(int status, const std::string& message) : runtime_error(message), status(status) {}
    int status; ///< 0 = no complete answer came
};
