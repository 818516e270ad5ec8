// Tells this machine from others: what is sent to it crosses no network and needs no encryption.
#pragma once

#include <string>

// `host` is a name or an address; an IPv6 address may stand in brackets.
bool isThisMachine(std::string host);
