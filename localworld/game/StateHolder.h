// Lets a feature attach its own state to a player, a guild or the whole world:
//
//   struct FishingLog {
//       static constexpr const char* NAME = "fishing";
//       void keep(Archive& archive) { archive("casts", casts)("heaviest", heaviest); }
//       int casts = 0;
//       std::map<int, int> heaviest;
//   };
//   player.state<FishingLog>().casts++;
//
// A type with NAME and keep() is saved with the world; one without them lasts until the world stops.
#pragma once

#include <memory>
#include <typeindex>

#include "localworld/game/Archive.h"

namespace world {

class StateHolder {
public:
    // Returns the holder's one T, which is made or loaded at the first call.
    template <class T>
    T& state() const {
        Slot& slot = _slots[typeid(T)];
        if (!slot.object) {
            slot.object = std::make_shared<T>();
            if constexpr (requires { &T::keep; }) {
                slot.name = T::NAME;
                slot.pack = [](const void* object) { return Archive::pack(*static_cast<const T*>(object)); };
                if (const auto saved = _saved.find(T::NAME); saved != _saved.end())
                    Archive::unpack(saved->second, *static_cast<T*>(slot.object.get()));
            }
        }
        return *static_cast<T*>(slot.object.get());
    }

protected:
    void keepStates(Archive& archive) {
        for (const auto& [type, slot] : _slots)
            if (slot.pack && !archive.loading())
                _saved[slot.name] = slot.pack(slot.object.get());
        archive("states", _saved);
    }
    void clearStates() { _slots.clear(); }

private:
    struct Slot {
        std::shared_ptr<void> object;
        const char* name = nullptr;
        std::string (*pack)(const void* object) = nullptr;
    };

    mutable std::map<std::type_index, Slot> _slots;
    std::map<std::string, std::string> _saved;
};

}  // namespace world
