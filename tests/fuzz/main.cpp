// fuzz NAME COUNT: what comes from outside, read from damaged inputs. fuzz NAME < FILE reads one input.
#include <fstream>
#include <iostream>
#include <iterator>
#include <stdexcept>

#include "localworld/Tables.h"
#include "model/ability/AbilityBook.h"
#include "model/achievement/AchievementBook.h"
#include "model/bait/BaitBook.h"
#include "model/bobber/BobberBook.h"
#include "model/book/Books.h"
#include "model/brawl/BrawlBook.h"
#include "model/consumable/ConsumableBook.h"
#include "model/craft/CraftBook.h"
#include "model/currency/CurrencyBook.h"
#include "model/currency/CurrencyRef.h"
#include "model/daily/DailyBonusBook.h"
#include "model/daily/DailyQuestBook.h"
#include "model/daily/DailyRewardBook.h"
#include "model/dialog/DialogBook.h"
#include "model/dungeon/DungeonBook.h"
#include "model/enchant/EnchantBook.h"
#include "model/encounter/EncounterBook.h"
#include "model/equipment/EquipmentBook.h"
#include "model/equipment/EquipmentSetRef.h"
#include "model/event/GauntletEventBook.h"
#include "model/event/GvEEventBook.h"
#include "model/event/GvGEventBook.h"
#include "model/event/InvasionEventBook.h"
#include "model/event/PvPEventBook.h"
#include "model/event/RiftEventBook.h"
#include "model/familiar/FamiliarBook.h"
#include "model/fish/FishBook.h"
#include "model/fishing/FishingBook.h"
#include "model/fishing/FishingEventBook.h"
#include "model/fusion/FusionBook.h"
#include "model/guild/GuildBook.h"
#include "model/guild/GuildHallBook.h"
#include "model/guild/GuildShopBook.h"
#include "model/instance/InstanceBook.h"
#include "model/item/ItemBook.h"
#include "model/language/Language.h"
#include "model/language/LanguageBook.h"
#include "model/leaderboard/LeaderboardBook.h"
#include "model/material/MaterialBook.h"
#include "model/mount/MountBook.h"
#include "model/music/MusicBook.h"
#include "model/news/NewsBook.h"
#include "model/npc/NPCBook.h"
#include "model/payment/PaymentBook.h"
#include "model/probability/ProbabilityBook.h"
#include "model/raid/RaidBook.h"
#include "model/rarity/RarityBook.h"
#include "model/rune/RuneBook.h"
#include "model/service/ServiceBook.h"
#include "model/shop/ShopBook.h"
#include "model/sound/SoundBook.h"
#include "model/xml/XMLBook.h"
#include "model/zone/ZoneBook.h"
#include "runtime/display/Clip.h"
#include "runtime/layout/ClipArt.h"
#include "runtime/layout/ClipFile.h"
#include "runtime/net/MessageText.h"
#include "runtime/platform/Log.h"
#include "runtime/storage/Compression.h"
#include "server/UserConstants.h"
#include "tests/fuzz/Fuzzer.h"

namespace {

// Nothing in these readers or in main() catches the error, so a failed check ends the program just
// as a crash does.
void expect(bool fact) {
    if (!fact)
        throw std::logic_error("the input has not been understood as it should");
}

// Gives each message twice, as text and encoded, because readMessage() tries both forms. value()
// throws if one of the texts can't be parsed, so a mistake in them shows before any damage is
// done.
std::vector<std::string> goodMessages() {
    const char* const TEXTS[] = {
        R"({cha1: -2147483648, cha5: 9223372036854775807L, cha15: true, moun7: -0.5, cha2: "say \"hi\" \\ 你好"})",
        R"({xml2: <00 ff 9c>, cha17: [0, 2147483647, -1], ench8: [-9223372036854775808L], cha11: [true, false]})",
        R"({ench0: {ench8: long[], cha17: int[], cha11: bool[], ite3: []}, cha1001: [{ite0: 1}, {a: {b: {c: 1}}}]})",
    };
    std::vector<std::string> inputs;
    for (const char* text : TEXTS) {
        inputs.push_back(text);
        inputs.push_back(messageFromText(text).value().encode());
    }
    return inputs;
}

// A rejected input is fine. One that is accepted must survive a round trip: what is written from
// it has to be readable again and give the same output the second time.
void readMessage(std::string_view input) {
    if (const auto message = Message::decode(input)) {
        // Compared with a second encoding and not with the input, since a damaged input that is
        // still accepted need not look the way encode() would write it.
        const std::string bytes = message->encode();
        expect(Message::decode(bytes).value().encode() == bytes);
        toText(*message);
    }
    if (const auto message = messageFromText(input)) {
        const std::string text = toText(*message);
        expect(toText(messageFromText(text).value()) == text);
    }
}

constexpr const char* TABLE = "Table.xml";

// The first table holds strings for the language lookup, the second holds rows at the two paths
// that readRows() visits. Both come plain and compressed, which makes four inputs.
std::vector<std::string> goodTables() {
    const std::string language = R"(<data id="1"><s l="key" t="^Yes^ #value1# {no}"/><s l="ui_no">N&amp;o</s></data>)";
    const std::string rows =
        R"(<data><row a="1,-2,3.5" b="True"> 7 </row><group><row a="0,0,60,80" b="0"/><row/></group><group/></data>)";
    return {language, rows, compressString(language), compressString(rows)};
}

// Tries every conversion on every value, whatever its type: "True" is also read as a number and
// "1,-2,3.5" also as a flag. The results are dropped, as the conversions only have to return. The
// row without attributes in goodTables() covers values that are absent.
void readRows(const XMLReader& element) {
    for (const char* path : {"row", "group/row"})
        for (const XMLReader& row : element.children(path))
            for (const XMLValue& value : {row["a"], row["b"], row.content()}) {
                value.link();
                value.integer(1);
                value.real(1);
                value.flag(true);
                value.flagWord(false);
                value.integers();
                value.texts();
                value.point();
                value.realPoint();
                value.rectangle();
            }
}

// Sends the same bytes down three ways: parsed directly as a document, as the data of a named
// table in a reply, and as the language data of that reply.
void readTables(std::string_view input) {
    using namespace ServerConstants;
    readRows(XMLDocument(std::string(input)).root());
    Message reply;
    reply.put(XMLS, {Message().put(XML_NAME, TABLE).put(XML_DATA, Bytes{std::string(input)})})
        .put(XML_LANG, Bytes{std::string(input)});
    // Looks up the key that goodTables() defines, and only if the reply was accepted. After damage
    // the key may be gone, so the lookup must cope with that as well.
    if (XMLBook::fromMessage(reply))
        Language::getString("key", {1});
    // Asked for even when the reply was refused, so getXML() must also return something usable for
    // a table that was not taken in.
    readRows(XMLBook::getXML(TABLE).root());
    // The tables are global. Left in place, they would let one input influence the next, and a
    // saved input might then not repeat its crash.
    XMLBook::clear();
}

// `packed` is text that has already been through compressString(), so that callers with many
// documents of the same content compress it once.
Message documentOf(const std::string& name, const std::string& packed) {
    return Message().put(ServerConstants::XML_NAME, name).put(ServerConstants::XML_DATA, Bytes{packed});
}

// Rows are built when they are first asked for. Returns how many of the books have none.
template <class... Book>
int buildRows() {
    // Needs at least one book, as a fold over + has no value for an empty list. The order in which
    // the books are built is unspecified, so none may count on another having gone first.
    return (int(Book::rows().empty()) + ...);
}

// Returns how many books have no rows.
int useBooks(const Messages& documents) {
    // The documents have to be in place before init(), and init() has to run before any rows are
    // asked for.
    XMLBook::fromMessage(Message().put(ServerConstants::XMLS, documents));
    Books::init();
    // ItemBook, CraftBook and ShopBook are not in this list. They are used through their own calls
    // further down and don't count towards the result.
    const int empty =
        buildRows<AbilityBook, AchievementBook, BaitBook, BobberBook, BrawlBook, ConsumableBook, CurrencyBook,
                  DailyBonusBook, DailyQuestBook, DailyRewardBook, DialogBook, DungeonBook, EnchantBook, EncounterBook,
                  EquipmentBook, FamiliarBook, FishBook, FishingBook, FishingEventBook, FusionBook, GauntletEventBook,
                  GuildBook, GuildHallBook, GuildShopBook, GvEEventBook, GvGEventBook, InstanceBook, InvasionEventBook,
                  LanguageBook, LeaderboardBook, MaterialBook, MountBook, MusicBook, NewsBook, NPCBook, PaymentBook,
                  ProbabilityBook, PvPEventBook, RaidBook, RarityBook, RiftEventBook, RuneBook, ServiceBook, SoundBook,
                  ZoneBook>();
    for (const Ref<ItemRef>& item : ItemBook::getAllItems()) {
        item->coloredName();
        item->tier();
        item->getReforgeableItems();
        // The last argument is 1073741824, so doubling it already leaves the range of a 32-bit
        // int.
        item->getCost(CurrencyRef::CURRENCY_GOLD, 1 << 30);
        item->canUpgrade();
    }
    for (const Ref<MountRef>& mount : MountBook::rows())
        mount->getGameModifiers();
    for (const Ref<EquipmentRef>& piece : EquipmentBook::rows())
        piece->equipmentSet();
    CraftBook::getTradeRefsByType(0);
    GuildBook::perks();
    ShopBook::tabs();
    ShopBook::getSaleItems();
    ShopBook::getActivePromos();
    Turn::end();
    return empty;
}

// Takes the document uncompressed and packs it here, after the damage. Changes therefore reach the
// XML and the books, instead of mostly spoiling the compressed data.
int useForAllBooks(std::string_view document) {
    const std::string packed = compressString(document);
    Messages documents;
    for (const std::string& name : Books::documents())
        documents.push_back(documentOf(name, packed));
    return useBooks(documents);
}

// One document for every book: each finds rows of its own in it.
std::vector<std::string> goodBooks() {
    // The entries refer to one another, so that following links is covered too. Equipment 1
    // upgrades to 2 and 2 to 3, while 3 takes its assets from 2 and its set from 1. The ability
    // list "l" names x, X and y, of which only x is defined. The sale and the event run from 2001
    // to 2099, which keeps them current.
    const std::string document = R"(<data>
<rarity link="a" textColor="FF00"/><probability link="p"><rarity link="a" perc="5"/></probability>
<ability link="x"><action type="damage" projectile="j" effectStart="e"/></ability><abilities link="l" links="x,X,y"/>
<effects><effect link="e" amount="9"/></effects><projectiles><projectile link="j" trailEffect="e"/></projectiles>
<subtype link="s"/>
<equipment id="1" name="n" type="mainhand" subtypes="s" abilities="l" rarity="a" costGold="7"><upgrade id="2" link="u"/>
<reforge id="3" link="f"/><modifier type="goldmult" value="-.5"><trigger perc="1" abilities="l"/></modifier>
<asset url="u" genders="M" offset="1,2"/></equipment><equipment id="2"><upgrade id="3"/></equipment>
<equipment id="3" assetsSourceID="2" setSourceID="1"/><equipmentset id="1"><equipment id="2"/><bonus count="2"/></equipmentset>
<material id="1"/><currency id="1"/><consumable id="1" type="loot"/><services><service id="1" type="gold"/></services>
<rune id="1"/><fish id="1"/><bait id="1"/><bobber id="1"/><enchants><enchant id="1" rarity="a"/></enchants>
<rarities><rarity link="a"><ranks><rank id="1"><tier id="1" stats="9"/></rank></ranks></rarity></rarities>
<mounts><mount id="1" rarity="a" power="1" stamina="0" agility="0"/></mounts><familiar id="1"/><fusion id="1"/>
<upgrades><upgrade link="u"><requirements><item id="1" type="material"/></requirements></upgrade></upgrades>
<trades><trade requirement="pvp"><reveal id="1"/><result><item id="1" type="mount"/></result></trade></trades>
<sales><item id="1" type="equipment" mult="1e9" startDate="2001/01/01" endDate="2099/01/01 00:00:00 GMT+0100"/></sales>
<item id="1" type="material"/><items><item id="1" type="throne" values="v"/></items><cosmetics><type id="1"/></cosmetics>
<npc link="n" bounds="0,0,9,9"/><zones><zone id="1" xml="RarityBook.xml"/></zones><zone><nodes><node id="4"/></nodes></zone>
<zone id="1"/><encounter link="c"/><dungeon link="g"/><raid id="1"/><brawls><brawl id="1"/></brawls><instance id="1" size="9" width="9" height="9"/>
<events><event id="1" startDate="2001/01/01" endDate="2099/01/01"/></events><daily id="1"/><quest rarity="a"/>
<platform><payment/></platform><promos><promo/></promos><leaderboards><leaderboard/></leaderboards><languages><language lang="en"/></languages>
<music link="m" url="m"/><sound link="s" url="s"/>
<variables><requirements><requirement type="pvp" zoneUnlockReq="1"/></requirements><rewards><item link="r"/></rewards>
</variables><achievement id="1" type="level" value="0" revealIDs="1"/><dialog link="d"/></data>)";
    // Fails as soon as one of the listed books finds no row. A book added to the list in
    // useBooks() therefore needs an element of its own in this document.
    expect(useForAllBooks(document) == 0);
    return {document};
}

// The number of empty books is ignored here, because damage may well remove the only row of a
// book.
void readBooks(std::string_view input) {
    useForAllBooks(input);
}

// Each table of the local world, after a line with its name.
std::vector<std::string> goodWorld() {
    // The text stays uncompressed for the same reason as in useForAllBooks(). The name in front
    // tells readWorld() which table to replace.
    std::vector<std::string> inputs;
    for (const auto& [name, text] : Tables().documents())
        inputs.push_back(name + "\n" + text);
    return inputs;
}

// One damaged table among the intact others, so that its links lead somewhere.
void readWorld(std::string_view input) {
    // Built at the first call and kept, since packing every table again for each input would be
    // slow. Each call works on a copy, so one input's damage does not reach the next.
    static const Messages intact = [] {
        Messages documents;
        for (const auto& [name, text] : Tables().documents())
            documents.push_back(documentOf(name, compressString(text)));
        return documents;
    }();
    // Without a line break the whole input is taken as the name.
    const std::string name(input.substr(0, input.find('\n')));
    Messages documents = intact;
    // If damage has changed the name, no document matches and all tables stay intact. The start of
    // the text is capped at the input's size, as substr() throws beyond it: for the input "ab"
    // without a line break, the name has 2 characters, 3 is cut to 2, and the text is empty.
    for (Message& document : documents)
        if (document.get(ServerConstants::XML_NAME) == name)
            document = documentOf(name, compressString(input.substr(std::min(input.size(), name.size() + 1))));
    useBooks(documents);
}

std::vector<std::string> goodClips() {
    std::vector<std::string> inputs;
    for (const char* name : {"instance/object/mat", "instance/object/bench", "ability/projectile/fly-shard"}) {
        // The path is relative, so the program has to be started in the folder that contains
        // content/.
        std::ifstream file(std::string("content/assets/") + name + ClipFile::SUFFIX, std::ios::binary);
        const std::string packed(std::istreambuf_iterator<char>(file), {});
        // Each clip gives two inputs: the file as it is stored, and the same clip written again by
        // pack(false).
        const std::vector<std::uint8_t> plain =
            ClipArt::unpack({reinterpret_cast<const std::uint8_t*>(packed.data()), packed.size()}).pack(false);
        inputs.push_back(packed);
        inputs.emplace_back(plain.begin(), plain.end());
    }
    return inputs;
}

void readClip(std::string_view input) {
    const auto timeline = ClipFile::read({reinterpret_cast<const std::uint8_t*>(input.data()), input.size()}, "input");
    // Null means that the reader refused the input, which is a valid outcome.
    if (timeline) {
        const Ref<Clip> clip = make<Clip>(timeline);
        // Goes to the frame whose number is the total, then tries one step beyond it and one back,
        // because the ends of a timeline are where a wrong frame count would show.
        clip->gotoAndStop(clip->totalFrames());
        clip->nextFrame();
        clip->previousFrame();
    }
    Turn::end();
}

// The name selects the row on the command line and also names the saved input. A new row needs its
// name in the usage text in main() too.
const Fuzzer FUZZERS[] = {
    {"messages", goodMessages, readMessage}, {"tables", goodTables, readTables}, {"books", goodBooks, readBooks},
    {"world", goodWorld, readWorld},         {"clips", goodClips, readClip},
};

}  // namespace

// `count` and `words` are the usual argc and argv, so words[1] is the fuzzer's name and words[2]
// the number of inputs.
int main(int count, char** words) {
    // Drops all log lines, which damaged inputs could otherwise produce by the thousand.
    setLogSink([](const std::string&) {});
    for (const Fuzzer& fuzzer : FUZZERS)
        if (count > 1 && std::string(words[1]) == fuzzer.name) {
            // Without a count, one input is read from standard input up to its end. This replays a
            // crash: run() saves it as clips.input, and "fuzz clips < clips.input" reads it again.
            if (count > 2)
                fuzzer.run(std::stoi(words[2]));
            else
                fuzzer.read(std::string(std::istreambuf_iterator<char>(std::cin), {}));
            return 0;
        }
    // Reached for a missing name as well as for an unknown one.
    std::cerr << "usage: fuzz messages|tables|books|world|clips COUNT\n";
    return 2;
}
