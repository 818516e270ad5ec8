// What a list of products makes sure of on iOS before it sells.
#pragma once

// Returns whether the App Store can sell products of a payment type. If it cannot, the player is told why.
bool checkAppStore(int type);
