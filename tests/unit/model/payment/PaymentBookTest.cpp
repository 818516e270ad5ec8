/*
 * Reads small XML documents into PaymentBook and checks which payments remain for a platform and
 * what price they show. Kept rows are numbered from 0 in document order, and a second read
 * replaces the first. Prices can come from the row's cost or from the app store in the shared
 * store(), so a test that swaps the store puts a plain one back.
 */
#include "model/payment/PaymentBook.h"

#include "../BookTest.h"
#include "model/material/MaterialBook.h"
#include "model/payment/PaymentForms.h"
#include "model/payment/Store.h"
#include "model/platform/AppInfo.h"
#include "runtime/text/Markup.h"

namespace {

struct PaymentBookTest : BookTest {
    // The platform chosen by init is shared state and would otherwise reach the next test.
    ~PaymentBookTest() override { AppInfo::clear(); }
};

TEST_F(PaymentBookTest, HasWhatIsSoldOnThePlatform) {
    // Locally the owl and the month payment stay, as 0 and 1. With platform 1 just Gems1 stays,
    // and its credits give it the type.
    const char* rows =
        "<platform types='Android,ios'><payment paymentID='Gems1' credits='80'/></platform>"
        "<platform types='local,steam'><payment type='Item' paymentID='owl'><item id='2' type='material'/>"
        "<item id='1' type='material'/></payment></platform>"
        "<platform types='android' servers='-7'><payment/></platform><platform><payment type='month'/></platform>";
    read<MaterialBook>("<material id='1'/><material id='2'/>");
    read<PaymentBook>(rows);
    ASSERT_EQ(PaymentBook::size(), 2);
    // The owl payment holds items 2 and 1 but is found by 1 alone, the last one listed.
    EXPECT_EQ(PaymentBook::getFirstPaymentByItem(*MaterialBook::lookup(1)), PaymentBook::lookup(0));
    EXPECT_FALSE(PaymentBook::getFirstPaymentByItem(*MaterialBook::lookup(2)));
    EXPECT_TRUE(MaterialBook::lookup(1)->getPurchasable());
    EXPECT_EQ(PaymentBook::getFirstPaymentByType(PaymentRef::PAYMENT_TYPE_MONTH)->id, 1);

    AppInfo::init({{"platform", "1"}}, "");
    read<PaymentBook>(rows);
    ASSERT_EQ(PaymentBook::size(), 1);
    EXPECT_EQ(PaymentBook::lookupID("gems1")->type, PaymentRef::PAYMENT_TYPE_CREDITS);
}

TEST_F(PaymentBookTest, OnlyAPriceOfTheStoresOwnIsNoMarkup) {
    struct Kit : AppStore {
        bool available() const override { return true; }
        void loadProductDetails(const std::vector<std::string>&, Object*,
                                std::function<void(const Prices&)> done) override {
            // Answering at once means the price is there before the first getPaymentRefData.
            done(std::map<std::string, std::string>{{"priced", "^1^"}});
        }
    };
    store().appStore = make<Kit>();
    read<PaymentBook>("<platform><payment paymentID='priced'/><payment paymentID='other' cost='^2^'/></platform>");
    const auto price = [](int id) { return PaymentBook::getPaymentRefData(PaymentBook::lookup(id)); };
    // The store's carets are kept as text, while those in cost are markup and vanish, from the
    // order too.
    EXPECT_EQ(plainText(price(0).price), "^1^");
    EXPECT_EQ(plainText(price(1).price), "2");
    EXPECT_EQ(makeChannelOrder(price(1)).price, "2");
    store().appStore = make<AppStore>();
}

}  // namespace
