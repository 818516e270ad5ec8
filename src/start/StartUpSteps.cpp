// The steps of the start-up, in their order.

#include <algorithm>

#include "Main.h"
#include "dalcs/UserDALC.h"
#include "extensions/ServerExtension.h"
#include "hub/Project.h"
#include "model/book/Books.h"
#include "model/language/LanguageLink.h"
#include "model/login/FacebookLogin.h"
#include "model/platform/AppInfo.h"
#include "model/platform/Services.h"
#include "model/server/ServerBook.h"
#include "model/utility/SaveState.h"
#include "model/utility/Times.h"
#include "model/utility/Web.h"
#include "model/xml/XMLBook.h"
#include "runtime/net/Http.h"
#include "runtime/platform/Log.h"
#include "server/ErrorCode.h"
#include "start/StartUp.h"
#include "ui/dialog/DialogManager.h"
#include "ui/server/ServerSelectWindow.h"

// The reader runs only if the response is ok. It has to start what follows by itself; after its
// own fail() or showUpdate() it must still return true, or fail() would run on top of that.
void StartUp::download(HttpRequest request, Read read) {
    Http::send(std::move(request), this, [this, read](const HttpResponse& response) {
        if (!response.ok || !(this->*read)(response.body))
            fail();
    });
}

// Whatever answers proves that the network is there.
void StartUp::checkInternet() {
    Http::send({.url = AppInfo::getReachURL(), .bypassCache = true, .allowPlain = true}, this,
               [this](const HttpResponse& response) {
                   // Any status other than 0 will do: a 404 passes just as a 200 does.
                   if (response.status)
                       next();
                   else
                       fail();
               });
}

void StartUp::checkMobileVersion() {
    download({.url = Util::cacheBreak(AppInfo::getVersionURL()), .allowPlain = true}, &StartUp::readMobileVersion);
}

bool StartUp::readMobileVersion(const std::string& body) {
    const XMLDocument document(body);
    if (!document.root())
        return false;
    for (const XMLReader& version : document.root().children("version")) {
        // Looked at before the platform and the id are compared, so an entry for another platform
        // also sets the flag. Entries after the matching one are not reached.
        if (version["register"].written == "1")
            AppInfo::activateRegisterFlag();
        const std::vector<int> platforms = AppInfo::getPlatformTypes(version["platforms"].written);
        // One entry must both list this platform and carry exactly this version. The ids are
        // compared as text, so 1.0 and 1.00 differ.
        if (std::ranges::count(platforms, AppInfo::platform()) && version["id"].written == AppInfo::mobileVersion()) {
            next();
            return true;
        }
    }
    // No entry matched. The document itself was readable, so the result is true and download()
    // does not add a failure.
    showUpdate(ErrorCode::MOBILE_VERSION);
    return true;
}

void StartUp::checkWebVersion() {
    download({.url = Util::cacheBreak(AppInfo::getWebVersionURL()), .allowPlain = true}, &StartUp::readWebVersion);
}

bool StartUp::readWebVersion(const std::string& body) {
    // Only the downloaded text is put into lower case; the program's own version is compared as it
    // stands.
    if (toLower(body) == AppInfo::webVersion())
        next();
    else
        showUpdate(ErrorCode::WEB_VERSION);
    return true;
}

void StartUp::checkPlatform() {
    FacebookLogin::findBusinessID(AppInfo::userToken(), this, [this](const std::string& id) {
        if (id.empty())
            return fail();
        // The id is set first because next() runs the following step before it returns.
        AppInfo::setUserID(id);
        next();
    });
}

void StartUp::loadServers() {
    download({.url = Util::cacheBreak(AppInfo::getServersURL())}, &StartUp::readServers);
}

bool StartUp::readServers(const std::string& body) {
    const XMLDocument document(body);
    if (!document.root())
        return false;
    ServerBook::init(document.root());
    if (ServerBook::size()) {
        next();
    } else {
        fail(lang::UI_CHECKING_WEB_VERSION_MAINTENANCE({lang::GAME_NAME()}));
        // Must come after fail(), which has just set the delay of this step, 2500. The other order
        // would lose the 5000.
        _delay = MAINTENANCE_DELAY;
    }
    return true;
}

void StartUp::selectServer() {
    // The loading window closes while the player chooses. The next step has a text and opens it
    // again.
    _loading.stop();
    DialogManager::showDialog(make<ServerSelectWindow>())
        ->addEventListener(Event::SELECT, this, &StartUp::onServerSelect);
}

void StartUp::onServerSelect(const Event& event) {
    // Stored before next(), which enters loadServerConfig() at once, where _world is read. The
    // cast holds because this listener is added only to a ServerSelectWindow.
    _world = static_cast<ServerSelectWindow*>(event.currentTarget())->selectedRef();
    next();
}

void StartUp::loadServerConfig() {
    const std::string kept = Main::takeKept(&Disconnect::serverInstanceID);
    const Ref<ServerInstanceRef> instance = kept.empty() ? nullptr : _world->getInstance(kept);
    // Remembered before the outcome is known; failWorld() takes it back if the settings or the
    // connection fail.
    saveState().setServerID(_world->id);
    MessageConnection& client = ServerExtension::client();
    // Both listeners are in place before load() begins, so neither outcome can be missed.
    client.addEventListener(ConnectionEvent::SETTINGS_LOADED, this, &StartUp::next);
    client.addEventListener(ConnectionEvent::SETTINGS_FAILED, this, &StartUp::failWorld);
    // A kept server instance goes first; without one the world's own url is loaded.
    ServerExtension::load(Util::cacheBreak(instance ? instance->url : _world->url));
}

// The next choice does not begin with this world.
void StartUp::failWorld() {
    saveState().setServerID(-1);
    fail();
}

void StartUp::connectServer() {
    ServerExtension::client().addEventListener(ConnectionEvent::CONNECTION, this, &StartUp::onConnectServer);
    ServerExtension::connect();
}

void StartUp::onConnectServer(const ConnectionEvent& event) {
    if (event.success())
        next();
    else
        failWorld();
}

void StartUp::loginServer() {
    MessageConnection& client = ServerExtension::client();
    client.addEventListener(ConnectionEvent::LOGIN, this, &StartUp::onServerLogin);
    client.addEventListener(ConnectionEvent::LOGIN_ERROR, this, &StartUp::onServerLoginError);
    ServerExtension::login();
}

void StartUp::onServerLogin(const ConnectionEvent& event) {
    const Message& reply = event.message();
    ServerExtension::setServerInstanceID(reply.get(wire::SERVER_ID));
    // An unreadable time does not stop the login: it is logged, and setDate() is not called.
    if (const auto date = Util::parseDate(reply.get(wire::SERVER_TIME)))
        ServerExtension::setDate(*date);
    else
        warn("The server's time cannot be read: '" + reply.get(wire::SERVER_TIME) + "'");
    // If the login reply already brings the tables, the chain ends here and loadXMLs() never runs.
    // Otherwise next() leads to it.
    if (reply.has(wire::XMLS))
        initXMLs(reply);
    else
        next();
}

void StartUp::onServerLoginError(const ConnectionEvent& event) {
    // If the event has no text, fail() shows the error of the login step.
    fail(event.text());
}

void StartUp::loadXMLs() {
    UserDALC::doLoadXMLs()->then(this, [this](const Message& reply) {
        if (reply.has(wire::ERROR_CODE))
            fail();
        else
            initXMLs(reply);
    });
}

// The common end of both ways to the tables. A failure is reported under the step that is current:
// the login error if the tables came with the login, otherwise the error of loadXMLs().
void StartUp::initXMLs(const Message& reply) {
    if (!XMLBook::fromMessage(reply))
        return fail();
    // Reached only once XMLBook has accepted the reply; the project is made after the books are
    // set up.
    Books::init();
    services().ads->initAds();
    Main::CLASS().setProject(make<Project>());
    _loading.stop();
}
