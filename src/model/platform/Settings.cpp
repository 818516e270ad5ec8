/*
 * Parses the packaged settings on first use and keeps them for later calls.
 */
#include "model/platform/Settings.h"

#include "model/xml/XMLDocument.h"
#include "runtime/platform/Package.h"

XMLReader settings(const char* group) {
    static const XMLDocument document(packagedFile("Settings.xml").value_or(""));
    return document.root().child(group);
}
