// All currencies.
#pragma once

#include "model/book/Book.h"
#include "model/currency/CurrencyRef.h"

// Keeps the currency rows by id, with Book's lookups.
class CurrencyBook : public Book<CurrencyRef, BY_ID, "currency"> {};
