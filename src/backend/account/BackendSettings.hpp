#pragma once
#include "engine/object/Asset.hpp"

/// The addresses and keys of the backend, from the asset "Backend Settings". With an empty host the game talks to a
/// stand-in on this computer. Without the asset there is no backend.
class BackendSettings final : public Asset {
public:
    DESCRIBED(BackendSettings);
    static BackendSettings* Find();

    std::string appKey; ///< the publisher's name for this game; empty = no backend
    // The backend on a developer's machine
    std::string local_scheme, local_host, local_serverKey;
    int local_port = 0;
    // The publisher's two backends: one for development, one for players
    std::string prod_scheme, dev_host, prod_host, serverKey;
    int prod_port = 0;
    /// A file below "content/" with the trusted certificate authorities; empty = those of the system.
    std::string certificateFile;
};
