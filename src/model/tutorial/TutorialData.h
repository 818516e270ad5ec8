// How a tutorial step is described to the publisher's analytics.
#pragma once

struct TutorialData {
    // Null for the steps that are not reported.
    static const TutorialData* lookup(int id);

    // The tutorial's number of the step, and its number in the reported sequence, from 1.
    int id, step;
    // The step's group, and the step itself.
    const char *name, *desc;
    // Whether it is the last step of its group.
    bool finalized;
};
