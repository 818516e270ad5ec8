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
//   art     a packaged picture of assets/art ("ui/" may be left out), stretched if it has margins; frame="2" or "over"
//   text    a text field; style from assets/layout/styles.xml; lines="3" for several, outlined unless the style says no
//   input   an input field; maxChars, password
//   button  three states from the style's art, with its label, and an optional white sign: sign="refresh"
//   shape   a rectangle: color="#2A1F3D" alpha="0.6"
//   place   a placeholder: an invisible rectangle that code replaces or measures
//   sprite  a container of what stands in it;  clip  the same with frames of its own
//   clip art="ui/check"  art with several frames or with "play" lines, as a clip
//   use     another layout: layout="common/Row"
//
// Every element takes name, x, y, scaleX, scaleY, rotation, alpha, visible. In frames, elements of the same kind and
// name are the same child; frames may differ in its place and text box only.
#pragma once

#include <functional>
#include <memory>
#include <string>

class Clip;
class Sprite;
struct Timeline;

class Layout {
public:
    // The description of assets/layout/NAME.xml, read once. A broken one gives one clear line and an empty container.
    static std::shared_ptr<const Timeline> load(const std::string& name);
    // Fills a container with the first frame of a description, and keeps its named objects as parts.
    static void fill(Sprite& container, const std::shared_ptr<const Timeline>& timeline);

    // Where the labels' texts come from; the key itself until then.
    static void setTextSource(std::function<std::string(const std::string& key)> source);
    // Forgets what was read, for the tools that show a file while it is being edited.
    static void clear();
};
