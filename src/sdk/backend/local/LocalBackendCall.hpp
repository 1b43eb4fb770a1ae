#pragma once
#include "sdk/backend/JsonFields.hpp"
#include "sdk/backend/local/LocalBackend.hpp"
#include "sdk/backend/local/Sqlite.hpp"

/// A request, taken apart.
struct LocalBackend::Call {
    Call(const BackendRequest& request, double now);
    JsonFields Body() const { return JsonFields(body); }
    std::vector<std::string> QueryAll(std::string_view name) const;
    std::string Query(std::string_view name) const; ///< empty when it is missing

    const BackendRequest& request;
    const double now;
    std::string path; ///< still encoded
    std::vector<std::pair<std::string, std::string>> query;
    Json body;

    std::string name;         ///< what stands for the star of its route
    std::string user, signIn; ///< from the token
};
