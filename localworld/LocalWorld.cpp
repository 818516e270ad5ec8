#include "localworld/LocalWorld.h"

#include <fmt/format.h>

#include <algorithm>
#include <pugixml.hpp>
#include <vector>

#include "localworld/Dates.h"
#include "localworld/PublisherService.h"
#include "localworld/SaveFile.h"
#include "localworld/WebServer.h"
#include "localworld/game/GameServer.h"
#include "runtime/platform/Log.h"
#include "runtime/platform/Package.h"

namespace {

const std::string WEB_VERSION = "1";
// How long the events of a start go on, in seconds. When the world is started later than that, they begin anew.
constexpr std::time_t SEASON = 7 * 86400;

// The worlds of the list. The instances of a world share its players; a new connection goes to the first instance.
const struct {
    const char* name;
    std::vector<std::string> instances;
} WORLDS[] = {{"Lampwick", {"lampwick-1", "lampwick-2"}}, {"Duskhaven", {"duskhaven-1"}}};

std::string connectionFile(int port) {
    return fmt::format("<connection><ip>127.0.0.1</ip><port>{}</port><zone>Server</zone></connection>\n", port);
}

// Phones are told which versions of the program may still come.
std::string mobileVersionFile() {
    pugi::xml_document settings;
    settings.load_string(packagedFile("Settings.xml").value_or("").c_str());
    const char* version = settings.document_element().child("application").attribute("version").value();
    return fmt::format("<versions><version id=\"{}\" platforms=\"android,ios\" register=\"0\"/></versions>\n", version);
}

// The content of the save file.
struct SavedWorld {
    void keep(world::Archive& archive) {
        archive("clockLead", clockLead)("start", start)("webPort", webPort)("lastID", lastID)("game", game);
    }

    std::int64_t clockLead = 0;
    // The moment from which the dates of events and offers count.
    std::int64_t start = 0;
    // Kept, so that a client finds the world again after a restart.
    int webPort = 0;
    int lastID = 0;
    std::string game = {};
};

}  // namespace

LocalWorld::LocalWorld(Tables tables) : _tables(std::move(tables)) {}

LocalWorld::~LocalWorld() {
    stop();
}

void LocalWorld::load(const Options& options) {
    SavedWorld saved;
    if (!options.file.empty()) {
        _file = std::make_unique<SaveFile>(options.file);
        world::Archive::unpack(_file->read(), saved);
        if (options.afresh && std::filesystem::exists(options.file)) {
            logLine("The old world was moved to " + _file->setAside("old").string());
            saved = {.lastID = saved.lastID};
        }
    }
    setClockLead(saved.clockLead);
    _tables.setStart(std::abs(now() - saved.start) < SEASON ? saved.start : now());
    _game = std::make_unique<world::GameServer>(_tables, _faults, options.seed, saved.game);
    _game->lastID = std::max(_game->lastID, saved.lastID);
    _web = std::make_unique<WebServer>(_faults, packageFolder().parent_path() / "content", saved.webPort);
}

void LocalWorld::save() {
    if (_file)
        _file->write(world::Archive::pack(
            SavedWorld{clockLead(), _tables.start(), _web->port(), _game->lastID, world::Archive::pack(*_game)}));
}

bool LocalWorld::delaysDownload() const {
    return _web && _web->delaying();
}

void LocalWorld::start() {
    start({});
}

void LocalWorld::start(const Options& options) {
    load(options);

    std::string servers;
    for (const auto& world : WORLDS) {
        const auto urlOf = [&](const std::string& instance) { return _web->address() + instance + ".xml"; };
        const int id = int(&world - WORLDS) + 1;
        servers += fmt::format("<server id=\"{}\" name=\"{}\" url=\"{}\" recommended=\"{}\">\n", id, world.name,
                               urlOf(world.instances.front()), id == 1);
        for (const std::string& instance : world.instances) {
            _web->setFile(instance + ".xml", connectionFile(_game->open(instance)));
            servers += fmt::format("    <instance id=\"{}\" url=\"{}\"/>\n", instance, urlOf(instance));
        }
        servers += "</server>\n";
    }
    _web->setFile("Servers.xml", "<data><servers>\n" + servers + "</servers></data>\n");
    _web->setFile("SwfVersion.txt", WEB_VERSION);
    _web->setFile("MobileVersion.xml", mobileVersionFile());
    _web->setFile("crossdomain.xml", "<cross-domain-policy/>\n");
    _publisher = std::make_unique<PublisherService>();
    _publisher->serve(*_web);
    // Stands in for the social network's identity service.
    _web->setFile("me", R"({"token_for_business": "visitor"})");
    for (const char* shop : {"mobile/IOSValidate.php/", "quillMarchPay/commonPay/commonPay.php/"})
        _web->setForm(shop, [this](const std::string& data) { return _game->payments().receive(data); });
    _web->setForm("quillMarchPay/commonPay/queryOrder.php/",
                  [this](const std::string& data) { return _game->payments().findUnreported(data); });
}

void LocalWorld::stop() {
    if (!_game)
        return;
    _web->stop();
    _game->hangUp();
    save();
    _web.reset();
    _file.reset();
    _game.reset();
    setClockLead(0);
}

std::map<std::string, std::string> LocalWorld::startParameters() const {
    const std::string& web = _web->address();
    return {{"serverUrl", web},
            {"phpUrl", web},
            {"contentUrl", web + "content/"},
            {"reachUrl", web},
            {"identityUrl", web + "me"},
            {"swfVersion", WEB_VERSION},
            {"userToken", "world-portal"}};
}
