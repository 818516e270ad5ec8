/*
 * Runs HTTP transfers through libcurl's multi interface, moved on by repeated calls of
 * Http::run(). Http::send() adds a Transfer to one shared list, and its constructor prepares the
 * curl handle and checks the address. Http::run() lets curl work, which calls back into
 * connected() and receive(), then records finished results, and last lets each transfer tell its
 * owner. Owners are therefore called from Http::run() alone, not from inside curl or Http::send().
 * Transfers whose owner is gone are dropped at the next Http::run() or Http::busy().
 */
#include "runtime/net/Http.h"

#include <curl/curl.h>

#include <algorithm>
#include <memory>

#include "runtime/net/Loopback.h"
#include "runtime/platform/LateLibrary.h"
#include "runtime/platform/Log.h"
#include "runtime/time/Patience.h"

namespace {

constexpr long MAX_REDIRECTS = 5;
// The limit of simultaneous requests per host. Waiting requests do not time out.
constexpr long CONNECTIONS_PER_HOST = 6;
constexpr char PROTOCOLS[] = "http,https";

const LateLibrary& library() {
    static const LateLibrary library("libcurl.so.4");
    if (!library.exists())
        giveUp("libcurl is missing");
    return library;
}
// Takes the type from curl's header and the address from the library opened at run time. Every
// curl function here has to be called through it.
#define LATE(NAME) library().function<decltype(NAME)>(#NAME)

// Lives as long as the program, with the connections that the next transfers take up again.
CURLM* makeMulti() {
    LATE(curl_global_init)(CURL_GLOBAL_DEFAULT);
    CURLM* handle = LATE(curl_multi_init)();
    LATE(curl_multi_setopt)(handle, CURLMOPT_MAX_HOST_CONNECTIONS, CONNECTIONS_PER_HOST);
    return handle;
}

CURLM* multi() {
    static CURLM* const handle = makeMulti();
    return handle;
}

struct Free {
    void operator()(CURL* handle) const { LATE(curl_easy_cleanup)(handle); }
    void operator()(CURLU* url) const { LATE(curl_url_cleanup)(url); }
    void operator()(curl_slist* list) const { LATE(curl_slist_free_all)(list); }
    void operator()(char* text) const { LATE(curl_free)(text); }
};

std::string partOf(CURLU* url, CURLUPart part) {
    char* text = nullptr;
    // curl allocates the text, so it has to go back through curl_free. If the part is missing the
    // pointer stays null and the result is empty.
    LATE(curl_url_get)(url, part, &text, 0);
    const std::unique_ptr<char, Free> owned(text);
    return text ? text : "";
}

class Transfer {
public:
    Transfer(HttpRequest request, Object* owner, std::function<void(const HttpResponse&)> done,
             std::function<void(std::size_t, std::size_t)> progress);
    // Members are destroyed after this body, so the easy handle has left the multi handle before
    // it, its URL and its header list are freed.
    ~Transfer() {
        _silence->stop();
        LATE(curl_multi_remove_handle)(multi(), _easy.get());
    }

    Object* owner() const { return _owner.owner(); }
    void cancel() { _owner = {}; }
    bool ended() const { return _ended; }

    void end(CURLcode result);
    // Calls the owner with what has happened since the last time.
    void tell();

private:
    static int connected(Transfer* transfer, char*, char*, int, int);
    static std::size_t receive(const char* bytes, std::size_t, std::size_t count, Transfer* transfer);
    void setUp();
    bool admit(CURLU* url);
    std::string formText() const;
    // Appending copies the line and returns the head of the list, so ownership goes out by
    // release() and comes back by reset().
    void addHeader(const std::string& line) {
        _headers.reset(LATE(curl_slist_append)(_headers.release(), line.c_str()));
    }
    void end(const std::string& error);

    const HttpRequest _request;
    Tie _owner;
    const std::function<void(const HttpResponse&)> _done;
    const std::function<void(std::size_t, std::size_t)> _progress;

    const std::unique_ptr<CURL, Free> _easy;
    const std::unique_ptr<CURLU, Free> _url;
    std::unique_ptr<curl_slist, Free> _headers;

    HttpResponse _response;
    // How many bytes of the body the progress callback has already heard of.
    std::size_t _told = 0;
    // Runs from the connection on, anew after all that comes.
    const Ref<Patience> _silence;
    bool _ended = false, _encrypted = false;
};

// Allocated and not freed, so that no Transfer is destroyed at program exit, when the statics its
// destructor uses may be gone.
std::vector<std::shared_ptr<Transfer>>& transfers = *new std::vector<std::shared_ptr<Transfer>>;

Transfer::Transfer(HttpRequest request, Object* owner, std::function<void(const HttpResponse&)> done,
                   std::function<void(std::size_t, std::size_t)> progress)
    : _request(std::move(request)),
      _owner(owner),
      _done(std::move(done)),
      _progress(std::move(progress)),
      _easy(LATE(curl_easy_init)()),
      _url(LATE(curl_url)()),
      _silence(make<Patience>(_request.timeoutSeconds)) {
    _silence->on(Timer::TIMER_COMPLETE, _silence.get(), [this] { end("Nothing has come for too long"); });
    setUp();
    // setUp() must have filled the URL by now. A refused address is not handed to curl; the
    // transfer just counts as ended, and its owner hears of it in the next Http::run().
    if (admit(_url.get()))
        LATE(curl_multi_add_handle)(multi(), _easy.get());
    else
        _ended = true;
}

// Whether the request may go to `url`, which is its first address or that of a redirect.
bool Transfer::admit(CURLU* url) {
    if (partOf(url, CURLUPART_SCHEME) == "https")
        return _encrypted = true;
    // _encrypted stays set once an https address was admitted. A chain from http to https may thus
    // pass, but a further step back to http is refused, even to this machine.
    if (!_encrypted && (_request.allowPlain || isThisMachine(partOf(url, CURLUPART_HOST))))
        return true;
    _response.error = "The address is not https";
    return false;
}

void Transfer::setUp() {
    // curl_easy_setopt takes variable arguments, so each value must have exactly the type that its
    // option reads: long for numbers and switches, curl_off_t for large sizes.
    const auto set = [this](CURLoption option, auto value) { LATE(curl_easy_setopt)(_easy.get(), option, value); };
    // File names of data rows may hold spaces and Chinese.
    const auto address = [this](CURLUPart part, const std::string& text, unsigned flags) {
        LATE(curl_url_set)(_url.get(), part, text.c_str(), CURLU_URLENCODE | flags);
    };
    // The whole address goes first, because setting it replaces the parts, including a query
    // appended before.
    address(CURLUPART_URL, _request.url, 0);
    // curl joins the parameters with an ampersand and encodes each, except for the first equals
    // sign: name a with value b&c becomes a=b%26c.
    for (const auto& [name, value] : _request.query)
        address(CURLUPART_QUERY, name + "=" + value, CURLU_APPENDQUERY);
    set(CURLOPT_CURLU, _url.get());
    // A proxy cannot reach the servers of this machine.
    if (isThisMachine(partOf(_url.get(), CURLUPART_HOST)))
        set(CURLOPT_PROXY, "");
    set(CURLOPT_PRIVATE, this);
    set(CURLOPT_CONNECTTIMEOUT_MS, long(1000 * _request.timeoutSeconds));
    set(CURLOPT_PREREQFUNCTION, &connected);
    set(CURLOPT_PREREQDATA, this);
    set(CURLOPT_WRITEFUNCTION, &receive);
    set(CURLOPT_WRITEDATA, this);
    set(CURLOPT_NOSIGNAL, 1L);
    set(CURLOPT_FOLLOWLOCATION, 1L);
    set(CURLOPT_MAXREDIRS, MAX_REDIRECTS);
    set(CURLOPT_PROTOCOLS_STR, PROTOCOLS);
    set(CURLOPT_REDIR_PROTOCOLS_STR, PROTOCOLS);

    const std::string body = _request.form.empty() ? _request.body : formText();
    // The size must be set before the data: curl copies that many bytes at once, so zero bytes in
    // the body survive and the local string may go. Setting the data is also what makes the
    // request a post.
    if (!body.empty()) {
        set(CURLOPT_POSTFIELDSIZE_LARGE, curl_off_t(body.size()));
        set(CURLOPT_COPYPOSTFIELDS, body.data());
    }
    for (const auto& [name, value] : _request.headers)
        addHeader(name + ": " + value);
    if (!_request.contentType.empty())
        addHeader("Content-Type: " + _request.contentType);
    if (_request.bypassCache)
        addHeader("Cache-Control: no-cache, no-store");
    set(CURLOPT_HTTPHEADER, _headers.get());
}

// Names and values are escaped apart, so that separators inside them stay data: a = "x y" and b =
// "1&2" give a=x%20y&b=1%262.
std::string Transfer::formText() const {
    auto escape = [](const std::string& text) {
        const std::unique_ptr<char, Free> escaped(LATE(curl_easy_escape)(nullptr, text.data(), int(text.size())));
        return std::string(escaped.get());
    };
    std::string text;
    for (const auto& [name, value] : _request.form)
        text += (text.empty() ? "" : "&") + escape(name) + "=" + escape(value);
    return text;
}

// Runs before anything is sent, again after each redirect.
int Transfer::connected(Transfer* transfer, char*, char*, int, int) {
    transfer->_silence->renew();
    const char* address = "";
    // After a redirect this is the new address, so each hop is judged before its request goes out.
    // Aborting makes curl end the transfer as failed.
    LATE(curl_easy_getinfo)(transfer->_easy.get(), CURLINFO_EFFECTIVE_URL, &address);
    const std::unique_ptr<CURLU, Free> url(LATE(curl_url)());
    LATE(curl_url_set)(url.get(), CURLUPART_URL, address, CURLU_ALLOW_SPACE);
    return transfer->admit(url.get()) ? CURL_PREREQFUNC_OK : CURL_PREREQFUNC_ABORT;
}

std::size_t Transfer::receive(const char* bytes, std::size_t, std::size_t count, Transfer* transfer) {
    std::string& body = transfer->_response.body;
    // The body never grows past maxBytes, so the subtraction cannot wrap. With a limit of 100 and
    // 90 bytes held, 10 more are taken and 11 end the transfer.
    if (count > transfer->_request.maxBytes - body.size()) {
        transfer->_response.error = "The answer is larger than " + std::to_string(transfer->_request.maxBytes);
        return CURL_WRITEFUNC_ERROR;
    }
    transfer->_silence->renew();
    body.append(bytes, count);
    return count;
}

void Transfer::end(CURLcode result) {
    long status = 0;
    LATE(curl_easy_getinfo)(_easy.get(), CURLINFO_RESPONSE_CODE, &status);
    _response.status = int(status);
    // A complete answer with status 404 is a success for curl but not here; its body is kept and
    // the error names the status.
    _response.ok = result == CURLE_OK && status / 100 == 2;
    end(result != CURLE_OK ? LATE(curl_easy_strerror)(result) : _response.ok ? "" : "Status " + std::to_string(status));
}

void Transfer::end(const std::string& error) {
    _silence->stop();
    _ended = true;
    // The first error wins. admit() and receive() leave the exact reason before curl reports its
    // general failure for the same transfer.
    if (_response.error.empty())
        _response.error = error;
}

void Transfer::tell() {
    // Holds the owner through both callbacks, even if the first one drops the last other reference
    // to it.
    const Ref<Object> held(owner());
    if (held && _progress && _response.body.size() > _told) {
        curl_off_t total = 0;
        LATE(curl_easy_getinfo)(_easy.get(), CURLINFO_CONTENT_LENGTH_DOWNLOAD_T, &total);
        _told = _response.body.size();
        // curl reports -1 for an unknown length, which becomes 0 here.
        _progress(_told, std::size_t(std::max<curl_off_t>(total, 0)));
    }
    // Asked again, because the progress callback may have called Http::clear(), which cuts the tie
    // to the owner.
    if (_ended && owner())
        _done(_response);
}

void forgetCancelled() {
    std::erase_if(transfers, [](const std::shared_ptr<Transfer>& transfer) { return !transfer->owner(); });
}

}  // namespace

void Http::send(HttpRequest request, Object* owner, std::function<void(const HttpResponse&)> done,
                std::function<void(std::size_t, std::size_t)> progress) {
    transfers.push_back(std::make_shared<Transfer>(std::move(request), owner, std::move(done), std::move(progress)));
}

void Http::run() {
    forgetCancelled();
    if (transfers.empty())
        return;
    int count;
    LATE(curl_multi_perform)(multi(), &count);
    while (const CURLMsg* message = LATE(curl_multi_info_read)(multi(), &count)) {
        Transfer* transfer;
        // Gives back the Transfer that setUp() stored with the handle.
        LATE(curl_easy_getinfo)(message->easy_handle, CURLINFO_PRIVATE, &transfer);
        transfer->end(message->data.result);
    }
    // A copy, because callbacks may start and cancel transfers.
    for (const std::shared_ptr<Transfer>& transfer : std::vector(transfers)) {
        // Taken off the list before its owner is told, so that Http::busy() no longer counts it
        // within the callback. The copied list keeps it alive until then.
        if (transfer->ended())
            std::erase(transfers, transfer);
        transfer->tell();
        Turn::end();
    }
}

std::string Http::hostOf(const std::string& address) {
    const std::unique_ptr<CURLU, Free> url(LATE(curl_url)());
    LATE(curl_url_set)(url.get(), CURLUPART_URL, address.c_str(), CURLU_URLENCODE);
    return partOf(url.get(), CURLUPART_HOST);
}

bool Http::busy() {
    forgetCancelled();
    return !transfers.empty();
}

void Http::clear() {
    // Http::run() may be going through its copy of the list, so emptying the list alone would not
    // silence these transfers.
    for (const std::shared_ptr<Transfer>& transfer : transfers)
        transfer->cancel();
    transfers.clear();
}
