// Joining lists.
#pragma once

namespace Util {

// Adds the elements of `more` to the end of `list`. They must not be the same.
template <class List>
void append(List& list, const List& more) {
    list.insert(list.end(), more.begin(), more.end());
}

}  // namespace Util
