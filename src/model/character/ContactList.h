// A list of a character's contacts: friends, requests or ignored players. Each appears once.
#pragma once

#include <algorithm>
#include <vector>

#include "events/character/CharacterEvent.h"
#include "runtime/base/EventDispatcher.h"

// A contact has the id of the other's character as `charID`.
template <class Contact>
class ContactList {
public:
    using Contacts = std::vector<Ref<Contact>>;

    // Every change makes `character` send `change`.
    ContactList(EventDispatcher& character, CharacterEvent::Type change, Contacts contacts)
        : _character(character),
          _change(change),
          _contacts(std::move(contacts)) {}

    const Contacts& all() const { return _contacts; }
    void setAll(Contacts contacts) {
        _contacts = std::move(contacts);
        _character.dispatchEvent(_change);
    }

    // Null if the character is not in the list.
    Ref<Contact> get(int charID) const {
        const auto found = find(charID);
        return found == _contacts.end() ? nullptr : *found;
    }
    // Does nothing if the contact is already in the list.
    void add(const Ref<Contact>& contact) {
        if (get(contact->charID))
            return;
        _contacts.push_back(contact);
        _character.dispatchEvent(_change);
    }
    void remove(int charID) {
        const auto found = find(charID);
        if (found == _contacts.end())
            return;
        _contacts.erase(found);
        _character.dispatchEvent(_change);
    }

private:
    auto find(int charID) const { return std::ranges::find(_contacts, charID, &Contact::charID); }

    EventDispatcher& _character;
    const CharacterEvent::Type _change;
    Contacts _contacts;
};
