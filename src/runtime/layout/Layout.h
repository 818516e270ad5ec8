// Drawn classes: a layout file carries places, sizes, styles, label keys and frames; the class carries behaviour.
//
//   <layout box="-190 -110 380 220">           the declared box, in own coordinates: x y width height
//     <frame label="standard" frames="1">      one frame or several alike; a layout without frames has one
//       <art style="window" x="-190" y="-110" width="380" height="220"/>
//       <text name="nameTxt" style="title" x="-160" y="-98" width="320" height="30" label="ui_title"/>
//       <button name="closeBtn" style="blue" x="-60" y="60" width="120" height="36" label="ui_close"/>
//     </frame>
//   </layout>
//
//   window   what each window has: board, nameTxt on its plate, closeBtn. width, height; label; plate="200" wide;
//            close="false" for a window without that button; its middle stands on the origin, unless x and y say
//            otherwise
//   art      a packaged picture, "ui/" left out; with a size if it has margins; frame="over" or frame="2"
//   text     a text field in a style of assets/layout/styles.xml; lines="3" for several. The style's size, color, align
//            and outlined can be changed here; valign="top" or "middle"
//   input    a framed field for typing, of the frame's size; maxChars="12", password="true". The frame is NAMEFrame.
//            field is the same without a frame
//   list     a panel with the places for a ListView and its scroll bar, and the text for an empty list; its size is
//            that of all three. The name is "list" unless given; bar="false", panel="false", padding="6". The bar takes
//            32 of the width
//   button   three states in a style, with a label, a white sign="refresh", or both
//   shape    a rectangle: width, height, color="1", a key of the palette
//   place    a placeholder: an invisible rectangle that code replaces or measures
//   sprite   a container of what stands in it;  clip  the same with frames of its own. With masked="true" nothing shows
//            outside its box
//   clip     with style="check": art with several frames or with animations
//   bar      a trough (NAMEFrame) and a clip in it for fillBar(); style="mini" for a thin one. It turns gold and red as
//            it empties, unless it has a color="blue"; text="timeTxt" adds a text of that name. fill is the clip alone
//   use      another layout, with its frames: layout="common/Row"
//   include  the elements of another layout as if they stood here; that one has no box and no include of its own
//
// Every element takes name, x, y, scaleX, scaleY, rotation, alpha, visible. Texts and buttons take sample="12,480":
// what the tools show where the game will write. Elements outside all frames stand in each of them. In frames, elements
// of the same name are the same child, and so are nameless ones that look alike; frames may differ in its place, its
// size and its picture's frame only.
#pragma once

#include <functional>
#include <memory>
#include <string>

class Sprite;
struct Timeline;

class Layout {
public:
    // Returns the cached timeline of assets/layout/NAME.xml, or else of the packaged clip of that name. A broken one is
    // logged and gives an empty container.
    static std::shared_ptr<const Timeline> load(const std::string& name);
    // Fills a container with the first frame of a description, and keeps its named objects as parts.
    static void fill(Sprite& container, const std::shared_ptr<const Timeline>& timeline);

    // Sets the function that translates label keys. Without one, the key is shown.
    static void setTextSource(std::function<std::string(const std::string& key)> source);
    // Whether texts take the sizes for the small screens of phones. It applies to layouts that are filled from now on.
    static void setPhone(bool phone);
    // For the tools: shows the samples in place of empty texts.
    static void setSamples(bool shown);
    // Returns an element's initial text.
    static std::string textOf(const std::string& label, const std::string& sample);

    // Clears the cache of layouts, for tools that show a file while it is being edited.
    static void clear();
};
