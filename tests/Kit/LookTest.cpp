/*
 * Checks what can go wrong in the game's look without a person noticing: missing characters, empty
 * icons, unreadable text, warnings from the interface and wrong edges. The first tests go through
 * all matching resources and collect or count what they find, so that a new language text, icon or
 * background is covered by itself. The later ones build parts of the interface on a real stage and
 * measure their places or the pixels of the window. Tests that change the shared language set it
 * back at the end.
 */
#include "Engine/Stage.h"
#include "Engine/Texts.h"
#include "Engine/View.h"
#include "Kit/Fonts.h"
#include "Kit/Icons.h"
#include "Support/Player.h"

#include <gtest/gtest.h>

#include <QDirIterator>
#include <QJsonDocument>
#include <QJsonObject>
#include <QPainter>
#include <QPainterPath>
#include <QQmlComponent>
#include <QQmlEngine>
#include <QQuickItem>
#include <QQuickWindow>
#include <QRawFont>
#include <QSvgRenderer>

#include <cmath>

using namespace Engine;

namespace {

const QStringList Languages{"EN", "FR", "ES", "DE", "IT", "PT", "RU", "AR", "JA", "KO"};

// Returns all texts of the game in one language that are stored in tables.
QString allTexts(const QString &languageId)
{
    // Digits and signs are checked even if no table contains them, because the game can put them
    // together at run time.
    QString all = "0123456789+-%/:×";
    QDirIterator tables(":/assets/Texts", {"*.json"});
    while (tables.hasNext()) {
        QFile table(tables.next());
        EXPECT_TRUE(table.open(QIODevice::ReadOnly));
        const QJsonObject texts = QJsonDocument::fromJson(table.readAll()).object();
        // Each entry maps language ids to strings. A missing translation gives an empty string and
        // so adds nothing here.
        for (const QJsonValue &text : texts)
            all += text[languageId].toString();
    }
    return all;
}

} // namespace

// A font may map a character to an empty glyph; then no fallback font is used.
static bool isDrawn(const QRawFont &font, char32_t character)
{
    // Being supported isn't enough: the outline of the glyph must not be empty either. That is why
    // spaces have to be left out by the caller.
    const QList<quint32> glyphs = font.glyphIndexesForString(QString::fromUcs4(&character, 1));
    return font.supportsCharacter(uint(character)) && !font.pathForGlyph(glyphs.value(0)).isEmpty();
}

TEST(Look, FontsHaveEveryCharacterOfTheTexts)
{
    std::u32string syllables; // all of them can appear while the player types
    // The block of composed Hangul syllables, 0xD7A3 − 0xAC00 + 1 = 11,172 characters.
    for (char32_t each = 0xAC00; each <= 0xD7A3; ++each)
        syllables += each;
    Kit::Fonts fonts;
    for (const QString &languageId : Languages) {
        for (const bool bold : {false, true}) {
            QFont font(fonts.familyOf(languageId));
            font.setBold(bold);
            // The writing system steers which font Qt picks. The check below makes sure that the
            // wanted family was loaded and not a substitute, which would make the whole comparison
            // pointless.
            const QRawFont raw = QRawFont::fromFont(font, languageId == "KO"   ? QFontDatabase::Korean
                                                          : languageId == "JA" ? QFontDatabase::Japanese
                                                          : languageId == "AR" ? QFontDatabase::Arabic
                                                                               : QFontDatabase::Any);
            ASSERT_EQ(raw.familyName().toStdString(), font.family().toStdString());
            QString missing;
            for (const char32_t character :
                 allTexts(languageId).toStdU32String() + (languageId == "KO" ? syllables : std::u32string())) {
                // Spaces, invisible format characters such as joiners, and control characters need
                // no glyph.
                const bool isSeen =
                    !QChar::isSpace(character) && QChar::category(character) != QChar::Other_Format && character > 0x20;
                if (isSeen && !isDrawn(raw, character))
                    missing += QString::fromUcs4(&character, 1);
            }
            // The missing characters are gathered first, so a failure lists all of them for this
            // language and weight at once.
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
        // Copied before painting begins. The two share their pixels only until the painter writes,
        // so this one stays blank for the comparison.
        QImage empty = image;
        QPainter painter(&image);
        icon.render(&painter);
        painter.end();
        EXPECT_NE(image, empty) << qPrintable(path);
        ++count;
    }
    // Without this, a wrong resource folder would let the loop run zero times and the test pass.
    EXPECT_GT(count, 0);
}

// Titles and labels next to the board are shown on these pictures, in the usual text colour.
TEST(Look, TextCanBeReadOnEveryBackground)
{
    // The relative luminance of an sRGB colour, from 0 for black to 1 for white: each channel is
    // made linear and then weighted by how bright the eye sees it.
    const auto brightness = [](QRgb color) {
        const auto linear = [](int part) {
            const double share = part / 255.0;
            return share <= 0.04045 ? share / 12.92 : std::pow((share + 0.055) / 1.055, 2.4);
        };
        return 0.2126 * linear(qRed(color)) + 0.7152 * linear(qGreen(color)) + 0.0722 * linear(qBlue(color));
    };
    const double text = brightness(0xFF2E2140);

    int count = 0;
    QDirIterator pictures(":/assets/Art/Backgrounds", {"*.svg"}, QDir::Files);
    while (pictures.hasNext()) {
        const QString path = pictures.next();
        QSvgRenderer picture(path);
        EXPECT_EQ(picture.defaultSize(), QSize(1080, 2400)) << qPrintable(path);
        // Each background needs a counterpart of the same name in the folder for locked ones.
        EXPECT_TRUE(QFile::exists(QString(path).replace("Backgrounds/", "Backgrounds/Locked/"))) << qPrintable(path);
        // An eighth of the full size is enough to judge areas. The black ground makes places that
        // the picture leaves transparent count as dark.
        QImage image(135, 300, QImage::Format_RGB32);
        image.fill(Qt::black);
        QPainter painter(&image);
        picture.render(&painter);
        painter.end();

        int dark = 0;
        // Only the upper two thirds are judged: 200 of 300 rows, or 27,000 pixels, of which fewer
        // than 2,700 may be too dark.
        const int rows = image.height() * 2 / 3;
        for (int y = 0; y < rows; ++y) {
            // Counts pixels whose contrast with the text is below 4.5 : 1. The text's brightness
            // is about 0.020, so a pixel needs at least 4.5 × 0.070 − 0.05, or about 0.27.
            for (int x = 0; x < image.width(); ++x)
                dark += (brightness(image.pixel(x, y)) + 0.05) / (text + 0.05) < 4.5;
        }
        // Small areas, such as a tree trunk or a chest, may be darker.
        EXPECT_LT(dark, rows * image.width() / 10) << qPrintable(path);
        ++count;
    }
    EXPECT_GT(count, 0);
}

TEST(Look, AllPartsWorkInEveryScript)
{
    Stage stage(QSize(1080, 2400));
    QStringList warnings;
    // QML reports broken bindings and the like only as warnings, so they are collected over all
    // languages and must be none at the end.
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
        // Each language gets a new gallery; otherwise the old one would stay on the layer beneath
        // the next.
        delete gallery;
    }
    // The texts are shared by the whole process, so later tests would go on in Arabic.
    Texts::instance().setLanguage("EN");
    EXPECT_EQ(warnings.join('\n').toStdString(), "");
}

TEST(Look, WhatANotchOrAHomeBarCoversIsLeftOutOnce)
{
    Stage stage({1080, 2400});
    QQmlComponent component(stage.qmlEngine());
    // Without its header, the page gives the inner area its whole surface, so the measured
    // rectangle shows the left-out edges alone.
    component.setData("import Game.Kit\nPage { header: false; SafeArea { objectName: 'inner' } }", QUrl());
    std::unique_ptr<QObject> page(
        component.createWithInitialProperties({{"parent", QVariant::fromValue(stage.layer(Stage::Layer::Scenes))}}));
    ASSERT_TRUE(page) << qPrintable(component.errorString());
    const auto *inner = page->findChild<QQuickItem *>("inner");
    const auto place = [&] { return inner->mapRectToScene(inner->boundingRect()); };
    EXPECT_EQ(place(), QRectF(0, 0, 1080, 2400));
    Player::coverEdges(120, 90);
    EXPECT_EQ(place(), QRectF(0, 120, 1080, 2400 - 120 - 90));
    stage.setFoot(240); // a banner covers the home bar
    // Only the larger of the two counts at the bottom, 240 and not 90 + 240. The area is therefore
    // 2,040 high; adding both would leave 1,950.
    EXPECT_EQ(place(), QRectF(0, 120, 1080, 2400 - 120 - 240));
}

TEST(Look, NoLinesRunThroughRoundedSurfaces)
{
    // These widths scale the stage by uneven factors, so edges of the shapes fall between whole
    // pixels, where seams can show up. The 1.7 in the vertical positions gives neighbouring shapes
    // different fractions as well.
    for (const int width : {411, 454, 497, 562, 707}) {
        SCOPED_TRACE(width);
        Stage stage({width, 2 * width});
        QQmlComponent component(stage.qmlEngine());
        component.setData(R"(
            import QtQuick
            import Game.Kit
            Rectangle {
                anchors.fill: parent
                color: "black"
                Repeater {
                    model: 30
                    Rectangle { x: 3 + index % 10 * 107; y: 5 + index * 1.7 + Math.floor(index / 10) * 200
                                width: 98; height: 133; radius: Corners.closed(20) }
                }
            })",
                          QUrl());
        std::unique_ptr<QObject> ground(component.createWithInitialProperties(
            {{"parent", QVariant::fromValue(stage.layer(Stage::Layer::Scenes))}}));
        ASSERT_TRUE(ground) << qPrintable(component.errorString());
        const QImage picture = stage.window()->grabWindow();
        // The shapes are white on black. A dark pixel between two light ones, side by side or
        // above each other, is a line one pixel wide; the real gaps between the shapes are wider
        // than that and don't count. The loops leave out the border so that all neighbours exist.
        const auto isDark = [&](int x, int y) { return qGray(picture.pixel(x, y)) < 128; };
        int lines = 0;
        for (int y = 1; y < picture.height() - 1; ++y) {
            for (int x = 1; x < width - 1; ++x)
                lines += isDark(x, y) &&
                         ((!isDark(x - 1, y) && !isDark(x + 1, y)) || (!isDark(x, y - 1) && !isDark(x, y + 1)));
        }
        EXPECT_EQ(lines, 0);
    }
}

TEST(Look, PrizesWithoutAPictureAreShownAsABox)
{
    QQmlEngine engine;
    const std::unique_ptr<Kit::Icons> icons(Kit::Icons::create(&engine, nullptr));
    // A prize unknown to the game and one without a name must both lead to an existing picture.
    // Only an entirely empty name gives no address, as checked below.
    for (const char *name : {"GameResources/GEM", "GameResources/NEW_PRIZE", "GameResources/"})
        EXPECT_TRUE(QFile::exists(':' + icons->source(name, {}).path())) << name;
    EXPECT_TRUE(icons->source({}, {}).isEmpty());
}
