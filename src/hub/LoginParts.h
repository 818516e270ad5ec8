// The objects that live as long as a login, such as the listener of each family of pushes.
#pragma once

void startLoginParts();
