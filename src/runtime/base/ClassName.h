#pragma once

#include <string>

class Object;

// The name of the object's class, without namespaces and template arguments: for logs and tests.
const std::string& className(const Object& object);
