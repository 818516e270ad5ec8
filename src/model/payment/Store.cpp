/*
 * Returns the shared Store by reference, so changes reach every caller.
 */
#include "model/payment/Store.h"

#include "model/platform/Services.h"

Store& store() {
    return services().store;
}
