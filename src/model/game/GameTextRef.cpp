/*
 * Reads one text row into a plain record and fills in defaults for what the row leaves out, such
 * as white colour, a width of 100, centred alignment and no automatic sizing.
 */
#include "model/game/GameTextRef.h"

#include "model/utility/Times.h"

GameTextRef::GameTextRef(const XMLReader& text)
    : content(text["content"].text()),
      size(text["size"].integer()),
      color(text["color"].exists() ? text["color"].text() : "FFFFFF"),
      width(text["width"].integer(100)),
      align(text["align"].exists() ? text["align"].text() : "center"),
      autoSize(text["autoSize"].exists() ? text["autoSize"].text() : "none"),
      multiline(text["multiline"].flag(false)),
      center(text["center"].flag(false)),
      position(text["position"].point()),
      rotation(text["rotation"].real()),
      date(Util::parseDate(text["date"].text())) {}
