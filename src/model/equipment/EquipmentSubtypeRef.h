// A kind of equipment within its type, such as the swords among the weapons.
#pragma once

#include "model/book/BaseRef.h"

class EquipmentSubtypeRef : public BaseRef {
public:
    EquipmentSubtypeRef(int id, const XMLReader& row)
        : BaseRef(id, row),
          link(row["link"].text()),
          tooltip(row["tooltip"].flag(false)) {}

    const std::string link;
    // Whether tooltips name it in place of the type.
    const bool tooltip;
};
