/*
 * Strips IPv6 brackets, then accepts the name localhost or a literal loopback address; no other
 * name is looked up.
 */
#include "runtime/net/Loopback.h"

#include <asio/ip/address.hpp>

bool isThisMachine(std::string host) {
    if (host.starts_with('[') && host.ends_with(']'))
        host = host.substr(1, host.size() - 2);
    std::error_code error;
    const asio::ip::address address = asio::ip::make_address(host, error);
    return host == "localhost" || (!error && address.is_loopback());
}
