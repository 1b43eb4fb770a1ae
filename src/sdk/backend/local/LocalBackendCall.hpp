#pragma once
#include "sdk/backend/JsonFields.hpp"
#include "sdk/backend/local/LocalBackend.hpp"
#include "sdk/backend/local/Sqlite.hpp"

/// A request, split into its parts.
struct LocalBackend::Call {
    Call(const BackendRequest& request, double now);
    JsonFields Body() const { return JsonFields(body); }
    std::vector<std::string> QueryAll(std::string_view name) const;
    std::string Query(std::string_view name) const; ///< empty when the request has no such value

    const BackendRequest& request;
    const double now;
    std::string path; ///< still percent-encoded
    std::vector<std::pair<std::string, std::string>> query;
    Json body;

    std::string name;         ///< the part of the path that matches the star in a route such as "/v1/mails/*/read"
    std::string user, signIn; ///< found by the token: the user's id, and the id of his sign-in
};
