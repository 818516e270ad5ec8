// A world on this machine, to play and test in: the web server with its files, and the game server. It listens to this
// machine only, and forgets everything when it ends, unless it is given a file.
//
// It works while the program runs MessageStream::run() and Timers::run(), as every program's loop does.
#pragma once

#include <map>
#include <memory>
#include <string>

#include "localworld/Faults.h"
#include "localworld/Tables.h"

class SaveFile;
class PublisherService;
class WebServer;

namespace world {
class GameServer;
}

class LocalWorld {
public:
    explicit LocalWorld(Tables tables = Tables());
    ~LocalWorld();

    struct Options {
        // Where the world is saved; empty to keep nothing.
        std::filesystem::path file = {};
        // Sets a saved world aside and begins a new one.
        bool afresh = false;
        // Of the world's random numbers; 0 for the default.
        unsigned seed = 0;
    };

    void start();
    void start(const Options& options);
    // Saves, and ends all connections.
    void stop();
    // Writes the file, if there is one and anything has changed.
    void save();

    // What the client has to be told to find this world, by the names of its start parameters.
    std::map<std::string, std::string> startParameters() const;

    Faults& faults() { return _faults; }
    WebServer& web() { return *_web; }
    bool delaysDownload() const;
    PublisherService& publisher() { return *_publisher; }
    world::GameServer& game() { return *_game; }

private:
    void load(const Options& options);

    Tables _tables;
    std::unique_ptr<SaveFile> _file;
    Faults _faults;
    std::unique_ptr<PublisherService> _publisher;
    std::unique_ptr<WebServer> _web;
    std::unique_ptr<world::GameServer> _game;
};
