#include "Engine/Stage.h"
#include "Engine/Texts.h"
#include "Engine/View.h"
#include "Kit/Fonts.h"
#include "Support/Player.h"

#include <gtest/gtest.h>

#include <QDirIterator>
#include <QJsonDocument>
#include <QJsonObject>
#include <QPainter>
#include <QQmlEngine>
#include <QRawFont>
#include <QSvgRenderer>

using namespace Engine;

namespace {

const QStringList Languages{"EN", "FR", "ES", "DE", "IT", "PT", "RU", "AR", "JA", "KO"};

// Everything that the game shows in one language, as far as it stands in tables.
QString allTexts(const QString &languageId)
{
    QString all = "0123456789+-%/:×";
    QDirIterator tables(":/assets/Texts", {"*.json"});
    while (tables.hasNext()) {
        QFile table(tables.next());
        EXPECT_TRUE(table.open(QIODevice::ReadOnly));
        const QJsonObject texts = QJsonDocument::fromJson(table.readAll()).object();
        for (const QJsonValue &text : texts)
            all += text[languageId].toString();
    }
    return all;
}

} // namespace

TEST(Look, FontsHaveEveryCharacterOfTheTexts)
{
    Kit::Fonts fonts;
    for (const QString &languageId : Languages) {
        for (const bool bold : {false, true}) {
            QFont font(fonts.familyOf(languageId));
            font.setBold(bold);
            const QRawFont raw = QRawFont::fromFont(font, languageId == "KO"   ? QFontDatabase::Korean
                                                          : languageId == "JA" ? QFontDatabase::Japanese
                                                          : languageId == "AR" ? QFontDatabase::Arabic
                                                                               : QFontDatabase::Any);
            ASSERT_EQ(raw.familyName().toStdString(), font.family().toStdString());
            QString missing;
            for (const char32_t character : allTexts(languageId).toStdU32String()) {
                if (character > 0x20 && !raw.supportsCharacter(uint(character)))
                    missing += QString::fromUcs4(&character, 1);
            }
            EXPECT_EQ(missing.toStdString(), "") << qPrintable(languageId);
        }
    }
}

TEST(Look, EveryIconCanBeDrawn)
{
    int count = 0;
    QDirIterator icons(":/assets/Icons", {"*.svg"}, QDir::Files, QDirIterator::Subdirectories);
    while (icons.hasNext()) {
        const QString path = icons.next();
        QSvgRenderer icon(path);
        QImage image(48, 48, QImage::Format_ARGB32);
        image.fill(Qt::transparent);
        QImage empty = image;
        QPainter painter(&image);
        icon.render(&painter);
        painter.end();
        EXPECT_NE(image, empty) << qPrintable(path);
        ++count;
    }
    EXPECT_GT(count, 0);
}

TEST(Look, AllPartsWorkInEveryScript)
{
    Stage stage(QSize(1080, 2400));
    QStringList warnings;
    QObject::connect(stage.qmlEngine(), &QQmlEngine::warnings, [&](const QList<QQmlError> &errors) {
        for (const QQmlError &error : errors)
            warnings << error.toString();
    });
    for (const char *languageId : {"EN", "KO", "JA", "AR"}) {
        Texts::instance().setLanguage(languageId);
        QQuickItem *gallery = createItem("Kit/Gallery", stage.layer(Stage::Layer::Scenes));
        ASSERT_TRUE(gallery);
        Player::photograph(QString("kit-") + languageId);
        gallery->setProperty("popupShown", true);
        Player::photograph(QString("kit-popup-") + languageId);
        delete gallery;
    }
    Texts::instance().setLanguage("EN");
    EXPECT_EQ(warnings.join('\n').toStdString(), "");
}
