// The sounds by their links, and the pools of sounds.
#pragma once

#include "model/audio/AudioBook.h"
#include "model/sound/SoundRef.h"

class SoundBook : public AudioBook<SoundRef, "sound"> {
public:
    static void init(const XMLReader& document);

    static Ref<SoundPoolRef> lookupPool(int id) { return _pools.lookup(id); }
    static Ref<SoundPoolRef> lookupPoolLink(std::string_view link) { return _pools.lookup(link); }

private:
    static inline Table<SoundPoolRef, BY_ID> _pools;
};
