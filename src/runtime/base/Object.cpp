/*
 * Counts references, delays destruction and backs the weak links. Losing the last reference only
 * queues an object; Turn::end() deletes it unless it was taken up again. Links and ties share a
 * Life record with the object, and whichever user leaves last frees it.
 */
#include "runtime/base/Object.h"

#include <vector>

namespace {

int livingObjects = 0;

// Outlives main(), because static tables release their objects after it.
std::vector<Object*>& released() {
    static auto* objects = new std::vector<Object*>;
    return *objects;
}

void leave(Life* life) {
    if (--life->users == 0)
        delete life;
}

}  // namespace

Object::Object() {
    ++livingObjects;
}

Object::~Object() {
    if (_life) {
        _life->object = nullptr;
        leave(_life);
    }
    --livingObjects;
}

int Object::alive() {
    return livingObjects;
}

Life* Object::life() {
    // Made on first need; the 1 counts the object itself as a user.
    if (!_life)
        _life = new Life{this, 1, 0};
    return _life;
}

void intrusive_ptr_release(Object* object) {
    // An object is queued once at most, and references that come and go during its destructor do
    // not queue it again.
    if (--object->_references > 0 || object->_dying || object->_waiting)
        return;
    object->_waiting = true;
    released().push_back(object);
}

void Turn::end() {
    std::vector<Object*>& objects = released();
    // Destructors may release further objects, which join this same list and go in the same call.
    while (!objects.empty()) {
        Object* object = objects.back();
        objects.pop_back();
        object->_waiting = false;
        if (object->_references > 0)
            continue;  // taken up again within the same turn
        object->_dying = true;
        delete object;
    }
}

WeakLink::WeakLink(Object* object) : _life(object ? object->life() : nullptr) {
    if (_life)
        ++_life->users;
}

WeakLink::WeakLink(const WeakLink& other) : _life(other._life) {
    if (_life)
        ++_life->users;
}

WeakLink::~WeakLink() {
    if (_life)
        leave(_life);
}

Object* WeakLink::get() const {
    return _life && _life->object && !_life->object->_dying ? _life->object : nullptr;
}

Tie::Tie(Object* owner) : _link(owner), _round(owner ? owner->life()->round : 0) {}

Object* Tie::owner() const {
    Object* owner = _link.get();
    // Cancelling raises the round, so a tie made in round 0 fails in round 1 while new ties hold.
    return owner && owner->life()->round == _round ? owner : nullptr;
}

void cancelCallbacks(Object* owner) {
    if (owner)
        ++owner->life()->round;
}
