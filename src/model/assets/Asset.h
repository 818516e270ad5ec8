// The base of all downloaded art. An asset can be placed at once and fills itself when its download has ended.
#pragma once

#include "runtime/display/Clip.h"

class AssetFile;

// Sends Event::CHANGE while it downloads, and Event::COMPLETE once, unless it was complete from the start.
class Asset : public Clip {
public:
    Asset();
    ~Asset() override;

    // Whether the content is in place, or known to be missing.
    bool loaded() const { return _loaded; }
    // The share that has been downloaded, from 0 to 1.
    double loadedPerc() const { return _loadedPerc; }
    // Calls the method when the asset is loaded: at once, if it is now.
    template <class Owner>
    void whenLoaded(Owner* owner, void (Owner::*method)()) {
        if (_loaded)
            (owner->*method)();
        else
            addEventListener(Event::COMPLETE, owner, method);
    }

    // What the asset shows; null before it is loaded, or when it could not be.
    DisplayObject* object() const { return _object.get(); }

    // Shows the file as soon as it has loaded. With a null file the asset is complete and empty.
    void show(const Ref<AssetFile>& file);
    // Removes the content and cancels the wait for it.
    virtual void clear();

    // Data that the asset's user attaches, such as the equipment that it depicts.
    Ref<Object> data;

protected:
    virtual void fill(const AssetFile&) {}
    // Sets what the asset shows: itself, or an object that becomes its child.
    void setObject(DisplayObject* object);
    void setLoadedPerc(double share);
    void complete();

private:
    void onFileChange();
    void onFileComplete();
    void leaveFile();

    Ref<AssetFile> _file;
    Weak<DisplayObject> _object;
    double _loadedPerc = 0;
    bool _loaded = false;
};
