#include "Journey/Journey.h"

#include <QLocale>

TEST_F(Journey, FirstAndSecondStart)
{
    QLocale::setDefault(QLocale(QStringLiteral("de_DE")));
    start();
    picture("language-choice");
    EXPECT_TRUE(sees("Willkommen!"));
    tap("languageDE");
    Player::wait(1);
    EXPECT_TRUE(sees("Wort des Tages"));
    picture("menu-German");

    start();
    EXPECT_FALSE(sees("languageDE"));
    EXPECT_TRUE(sees("Wort des Tages")) << "the second start goes straight to the menu";
}
