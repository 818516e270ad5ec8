#include "localworld/game/Sayings.h"

#include <algorithm>

#include "localworld/game/History.h"
#include "localworld/game/Player.h"
#include "server/ChatConstants.h"

namespace world {

using namespace ServerConstants;

namespace {

constexpr struct {
    std::string_view english;
    const char* chinese;
} SAYINGS[] = {
    // to the world
    {"Has anybody seen my cat?", "有人看见我的猫吗？"},
    {"The carp are biting tonight.", "今晚鲤鱼很爱咬钩。"},
    {"Two more for the rift?", "裂隙还差两个人，来吗？"},
    {"Good evening, everybody.", "大家晚上好。"},
    {"Mind the moths.", "当心飞蛾。"},
    {"Who left the gate open?", "谁没关城门？"},
    // to a guild
    {"Who took the last sausage?", "最后一根香肠是谁拿的？"},
    {"The hall needs more candles.", "大厅该添蜡烛了。"},
    {"Anybody for a dungeon?", "有人一起下地下城吗？"},
    {"Shall we go on the expedition tonight?", "今晚一起远征吗？"},
    {"Welcome, everybody. Wipe your feet.", "欢迎大家，进门先擦擦脚。"},
    {"Who is fishing tonight?", "今晚谁去钓鱼？"},
    {"New here? Say hello!", "新来的？打个招呼吧！"},
    {"Small, but we grow.", "人虽少，但一直在壮大。"},
    // in a whisper
    {"Psst. I know where the carp hide.", "嘘，我知道鲤鱼藏在哪儿。"},
    {"Do you have a minute?", "你有空吗？"},
    {"Ha, well said.", "哈，说得好。"},
    {"In a moment, my hands are full of fish.", "等一下，我满手都是鱼。"},
    {"See you at the gate, then.", "那就城门口见。"},
    {"All right, until later!", "好的，回头见！"},
    // in a brawl's room
    {"Here I am.", "我来了。"},
    {"I will stand in front.", "我站前排。"},
    {"Who are we hitting?", "这次打谁？"},
    {"Count me in!", "算我一个！"},
    {"Welcome! We go when all are ready.", "欢迎！大家都准备好就出发。"},
    {"Good, one more. Ready up!", "好，又来一个。准备吧！"},
    {"Bring the big staff!", "带上那根大法杖！"},
    {"Ready when you are.", "就等你了。"},
    {"Ha! Just so.", "哈！正是。"},
    {"Let me change my gear.", "等我换一下装备。"},
};

}  // namespace

std::string heardBy(const Player& listener, const std::string& line) {
    const auto saying = std::ranges::find(SAYINGS, line, [](const auto& each) { return each.english; });
    return listener.state<LastLogin>().language == "zh" && saying != std::end(SAYINGS) ? saying->chinese : line;
}

Message heardBy(const Player& listener, Message message) {
    return message.put(CHAT_MESSAGE, heardBy(listener, message.get(CHAT_MESSAGE)));
}

}  // namespace world
