// The base of everything that the content host draws. An asset is placed at once and fills itself when its file has
// come, successfully or not.
#pragma once

#include "ui/game/GameMovieclip.h"

class AssetFile;

// Sends Event::CHANGE while the file comes, and Event::COMPLETE once, unless the asset was complete from the start.
class Asset : public GameMovieclip {
public:
    Asset();
    ~Asset() override;

    // Whether the content is in place, or known to be missing.
    bool loaded() const { return _loaded; }
    // From 0 to 1.
    double loadedPerc() const { return _loadedPerc; }
    // Calls the method when the asset is loaded: at once, if it is now.
    template <class Owner>
    void whenLoaded(Owner* owner, void (Owner::*method)()) {
        if (_loaded)
            (owner->*method)();
        else
            addEventListener(Event::COMPLETE, owner, method);
    }

    // What the asset shows; nothing before it is loaded, or when it could not be.
    DisplayObject* object() const { return _object.get(); }

    // Shows a file as soon as it is there; without one the asset is complete and empty.
    void show(const Ref<AssetFile>& file);
    // Shows nothing any more, and waits for nothing.
    void clear() override;

    // For whoever shows the asset, such as the equipment that it is the picture of.
    Ref<Object> data;

protected:
    virtual void fill(const AssetFile&) {}
    // The asset itself, or what becomes its child.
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
