#pragma once
#include "engine/object/Asset.hpp"

/// Where the backend is: the asset "Backend Settings". Where a host is empty, the stand-in on this computer answers. A
/// game without this asset has no backend.
class BackendSettings final : public Asset {
public:
    DESCRIBED(BackendSettings);
    static BackendSettings* Find();

    std::string appKey; ///< the publisher's name for this game; empty = no backend
    // A developer's machine
    std::string local_scheme, local_host, local_serverKey;
    int local_port = 0;
    // The publisher's two
    std::string prod_scheme, dev_host, prod_host, serverKey;
    int prod_port = 0;
    std::string certificateFile; ///< below "content/": whom to trust in place of those whom the system trusts
};
