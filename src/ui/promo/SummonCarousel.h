// The carousel from which a raid or a brawl is summoned. It opens at the row that was summoned last.
#pragma once

#include "model/promo/SummonRef.h"
#include "ui/promo/Carousel.h"

class SummonCarousel : public Carousel {
public:
    struct Options {
        std::vector<Ref<SummonRef>> rows;
        // The id that `save` was given last; negative for none. With a single page nothing is saved.
        int savedID;
        std::function<void(int id)> save;
        // Called with the row's id, after its story if the character has not seen that yet.
        std::function<void(int id)> summon;
    };

    explicit SummonCarousel(Options options);

private:
    void summon(const SummonRef& row);

    const Options _options;
};
