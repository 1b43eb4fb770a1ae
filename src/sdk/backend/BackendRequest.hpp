#pragma once
#include <stdexcept>
#include <string>

/// One call to the backend as a plain record, the same for a host and for the stand-in.
struct BackendRequest {
    std::string method{};
    std::string target{}; ///< path and query, encoded
    std::string body{};   ///< JSON, or empty
    std::string authorization{};

    /// Appends to the target; both are percent-encoded.
    void AddQuery(std::string_view name, std::string_view value);
};

/// A call has failed. The message never holds a key, a token or what the server has said.
struct BackendError : std::runtime_error {
    static constexpr int BadRequest = 400, Unauthorized = 401, NotFound = 404, Conflict = 409, ServerFault = 500;

    BackendError(int status, const std::string& message) : runtime_error(message), status(status) {}
    int status; ///< 0 = no whole answer came
};
