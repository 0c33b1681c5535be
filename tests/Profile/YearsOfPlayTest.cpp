#include "Journey/Journey.h"

#include "YearsOfPlay.h"

using namespace Pelmora;

namespace {

class AfterYearsOfPlay : public Journey, public testing::WithParamInterface<const char *>
{
protected:
    void read(const QString &page) { pictureOfWords("years-" + page + u'-' + GetParam()); }
    void goBack()
    {
        Player::pressKey(Qt::Key_Back);
        Player::wait(1);
    }
};

} // namespace

// Figures of four digits, and bars that are half full, where a newcomer has zeros.
TEST_P(AfterYearsOfPlay, PagesHaveRoomForAllFigures)
{
    writeYearsOfPlay(3, GetParam());
    start();
    for (int news = 0; news < 5 && !sees("statistics"); ++news)
        goBack();
    tap("statistics");
    Player::wait(1);
    picture("years-statistics-" + QString::fromLatin1(GetParam())); // the menu behind it has words of its own
    goBack();
    tap("calendar");
    Player::wait(1);
    read("calendar");
    tap("previousMonth");
    Player::wait(1);
    read("calendar-before");
    tap("previousMonth");
    Player::wait(1);
    read("calendar-older");
    goBack();
    tap("profileButton");
    Player::wait(3);
    for (int tab = 0; tab < 5; ++tab) {
        tap(QStringLiteral("profileTab%1").arg(tab));
        Player::wait(1);
        read("profile" + QString::number(tab));
    }
}

INSTANTIATE_TEST_SUITE_P(Languages, AfterYearsOfPlay, testing::Values("German", "Portuguese", "Japanese", "Arabic"));
