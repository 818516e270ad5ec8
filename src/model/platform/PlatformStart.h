// Starts the kits of the platform, once for a run.
#pragma once

class Object;

// The publisher's SDK on the portal and on Steam, and the small kits of phones. Their callbacks end with `root`.
void startPlatform(Object* root);
// The kits for accounts, achievements and billing.
void loadExtensions(Object* root);
