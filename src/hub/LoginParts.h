// What listens and counts from the first moment of a login: one small object for each family of pushes and the like.
#pragma once

void startLoginParts();
