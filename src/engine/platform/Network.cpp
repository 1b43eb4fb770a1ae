/*
 * Searches the system's network interfaces for one that is running, is not loopback and has an
 * IPv4 or IPv6 address.
 */
#include "engine/platform/Network.hpp"
#include <ifaddrs.h>
#include <memory>
#include <net/if.h>
#include <sys/socket.h>

bool Network::IsReachable()
{
    ifaddrs* found = nullptr;
    if (getifaddrs(&found) != 0) return false;
    const std::unique_ptr<ifaddrs, decltype(&freeifaddrs)> first(found, &freeifaddrs);
    for (const ifaddrs* entry = found; entry; entry = entry->ifa_next) {
        const bool isConnected = entry->ifa_flags & IFF_RUNNING && !(entry->ifa_flags & IFF_LOOPBACK);
        // An interface may come without an address, so the pointer is checked first.
        const int family = entry->ifa_addr ? entry->ifa_addr->sa_family : AF_UNSPEC;
        if (isConnected && (family == AF_INET || family == AF_INET6)) return true;
    }
    return false;
}
