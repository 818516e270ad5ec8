// What the operator of the game decides: the addresses, ids and keys in the packaged Settings.xml.
//
//   settings("server")["salt"].text()
#pragma once

#include "model/xml/XMLReader.h"

XMLReader settings(const char* group);
