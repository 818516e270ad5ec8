// The odds tables that items name by their links.
#pragma once

#include "model/book/Book.h"
#include "model/probability/ProbabilityRef.h"

class ProbabilityBook : public Book<ProbabilityRef, BY_LINK, "probability"> {};
