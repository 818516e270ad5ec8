// Data tables for tests, written out where they are used, and a player to ask.
#pragma once

#include <gtest/gtest.h>

#include <map>
#include <set>

#include "model/book/Books.h"
#include "model/character/LoggedInPlayer.h"
#include "model/item/ItemRef.h"
#include "model/language/Language.h"
#include "model/xml/XMLDocument.h"
#include "runtime/platform/Log.h"

struct TestPlayer : LoggedInPlayer {
    int playerLevel = 1, rotation = -1, stars = 0;
    // Items and zones by id, nodes by zone and id.
    std::map<std::pair<int, int>, int> items;
    std::set<int> completedZones, unlockedZones;
    std::set<std::pair<int, int>> completedNodes, unlockedNodes;
    bool friends = false, guild = false;

    int id() const override { return 1; }
    int level() const override { return playerLevel; }
    int getItemQty(const ItemRef& item) const override {
        const auto found = items.find({item.itemType, item.id});
        return found == items.end() ? 0 : found->second;
    }
    int getItemTypeQty(int itemType) const override {
        int quantity = 0;
        for (const auto& [item, qty] : items)
            quantity += item.first == itemType ? qty : 0;
        return quantity;
    }
    bool hasOwnedItem(const ItemRef& item) const override { return items.contains({item.itemType, item.id}); }
    int shopRotationID() const override { return rotation; }
    bool zoneIsCompleted(int zoneID) const override { return completedZones.contains(zoneID); }
    bool zoneIsUnlocked(int zoneID) const override { return unlockedZones.contains(zoneID); }
    bool nodeIsCompleted(int zoneID, int nodeID) const override { return completedNodes.contains({zoneID, nodeID}); }
    bool nodeIsUnlocked(int zoneID, int nodeID) const override { return unlockedNodes.contains({zoneID, nodeID}); }
    int getTotalStars() const override { return stars; }
    bool hasFriends() const override { return friends; }
    bool hasGuild() const override { return guild; }
    int getGuildMemberLimit() const override { return 30; }
};

// Whatever a test fills is empty again after it.
struct BookTest : testing::Test {
    BookTest() {
        setLogSink([this](const std::string& line) { log += line + "\n"; });
    }
    ~BookTest() override {
        Books::clear();
        Language::init(XMLReader());
        setLogSink(nullptr);
    }

    template <class Book>
    static void read(const std::string& rows) {
        Book::init(XMLDocument("<data>" + rows + "</data>").root());
    }
    static void texts(const std::string& entries) {
        Language::init(XMLDocument("<data>" + entries + "</data>").root());
    }

    std::string log;
};
