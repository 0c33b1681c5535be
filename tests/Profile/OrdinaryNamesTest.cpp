/*
 * Tests which player names are accepted. refusalOfName() returns the key of a message for a
 * refused name and an empty string for an accepted one. The first test guards against false alarms
 * with ordinary names from many languages; the second looks at very short names, where one visible
 * character is enough but blanks of whatever kind aren't.
 */
#include "Profile/NameRules.h"

#include <gtest/gtest.h>

#include <QStringList>

using namespace Pelmora;

// First names and surnames from the game's languages, with and without a number at the end.
TEST(NameRules, LetOrdinaryNamesPass)
{
    // Many of these names contain letters that also occur in a rude word, so a rule that is too
    // broad fails here. The names are separated by single spaces, and neighbouring literals are
    // joined: without the space at the end of a line, its last name would merge with the first one
    // of the next line.
    const char *const languages[] = {
        "Smith Jasmine Osman Wordsmith Goldsmith Desmond Esme Rosemary Maxx Foxx Alexx Pippa Mona Regina Hancock "
        "Dickson Dickens Cummings Cockburn Babcock Titus Cassidy Bassett Sexton Butler Hitchcock Johnson Williams "
        "Brown Taylor Davies Wilson Evans Walker Olivia Amelia Harry George Charlotte Nigel Fanny Randy Gaylord Poon",
        "Martin Bernard Dubois Thomas Robert Richard Petit Durand Leroy Moreau Lefebvre Fournier Mercier Rosette "
        "Ismaël Yasmine Cosme Desmarais Desmoulins Camille Léa Chloé Manon Inès Gaspard Baptiste Connan Conrad Pascal "
        "Bordelais Gerbe Tanche Salomé Pénélope Anaïs Océane Thibault Benoît",
        "García Rodríguez González Fernández López Martínez Sánchez Pérez Gómez Porras Concha Amador Pinto Ismael "
        "Esmeralda Guzmán Erasmo Osmar Vergara Martillo Lucía Sofía Martina Hugo Mateo Alejandro Dolores Consuelo "
        "Inmaculada Jesús Ángel Pilar Penélope Iñigo Montaña",
        "Müller Schmidt Schneider Fischer Weber Meyer Wagner Becker Schulz Hoffmann Gerber Schiesser Rasmus Asmus "
        "Jasmin Cosmo Grossmann Wassmann Hausmann Kaufmann Fuchs Fickert Marschall Niggemann Dieter Jürgen Uwe Hanna "
        "Emma Lukas Leon Finn Ursula Annika Sigismund Bismarck Zinne Balle",
        "Rossi Russo Ferrari Esposito Bianchi Romano Colombo Ricci Marino Greco Cazzola Cazzaniga Vacca Pesce Fava "
        "Quaglia Cozza Pompa Monta Goldone Spagnola Ariano Cosmina Gismondo Giulia Chiara Francesca Alessandro Lorenzo "
        "Matteo Assunta Pippo Gaetano Ornella Fiorella Sega Mussa",
        "Silva Santos Ferreira Pereira Oliveira Costa Rodrigues Martins Sousa Aranha Quim Xana Quaresma Osmarina Ismar "
        "Yasmin Jasmim Conceição João José Francisco Gonçalo Beatriz Leonor Matilde Mariana Cunha Carvalho Pinheiro "
        "Coelho Analu Anabela",
        "Иванов Смирнов Кузнецов Попов Соколов Лебедев Козлов Новиков Морозов Хохлов Хренов Глебов Мандельштам "
        "Александр Дмитрий Максим Сергей Андрей Анна Мария Елена Ольга Наталья Екатерина Глеб Семён Аманда Люба "
        "Smirnov Kuzmin Usmanov Ismailov",
        "محمد أحمد علي عمر خالد يوسف إبراهيم حسن حسين فرج فاطمة عائشة مريم زينب خولة حليمة ياسمين أسماء نور ليلى سلمى "
        "إسماعيل عثمان بندر منصور Asma Basma Bassam Ismail Usman Bander Nasser Hassan Kasmi Mufti",
        "さくら かなめ なめかわ ひなた ゆうと はると あおい しょうた みさき ほのか 佐藤 鈴木 高橋 田中 伊藤 渡辺 山本 "
        "中村 "
        "小林 加藤 サクラ カナメ オカマツ デブラ ディックソン ジョコビッチ カントナ グロリア マグロ メフィスト "
        "オシリス "
        "ファンタジー Shota Shinji Kaname Takeshita Yamashita Matsushita Kinoshita Fukuda Fukuoka Kasumi",
        "김민준 이서연 박지훈 최수빈 정예은 강도윤 조하은 윤지우 장서준 임지민 변태호 변태영 엄창수 엄창호 염병철 "
        "육갑수 "
        "고자영 김애자 유모아 피에로 Minjun Seoyeon Jihoon Sumin Dongsuk Yoosuk",
    };
    for (const char *names : languages) {
        // Two spaces in a row would give an empty name, which is refused as too short.
        for (const QString &name : QString::fromUtf8(names).split(u' ')) {
            // Joins both answers, so one check covers the plain name and the one with a number,
            // such as Smith and Smith77. It passes if both are empty.
            EXPECT_EQ(refusalOfName(name) + refusalOfName(name + "77"), QString()) << qPrintable(name);
        }
    }
}

TEST(NameRules, TakeWhateverShowsSomething)
{
    // One character is enough, be it a syllable, a digit, a sign or a picture that takes two
    // UTF-16 units. Spaces around a name are no reason to refuse it.
    for (const char *name : {"Q", "李", "수", "Jo", "7", "🦊", " Bo ", "-"})
        EXPECT_EQ(refusalOfName(QString::fromUtf8(name)), QString()) << name;
    // These have a length but show nothing: wide and no-break spaces, characters without width,
    // the Hangul filler, which Unicode counts as a letter, and an accent without a letter below
    // it. A failure prints the bytes in hexadecimal, since the text itself would be invisible.
    for (const char16_t *blank :
         {u"", u"    ", u"\u00A0\u3000", u"\u200B\u200D\uFEFF", u"\u3164\u3164\u3164\u3164", u"\u0301"})
        EXPECT_EQ(refusalOfName(QString::fromUtf16(blank)), "change_name_error_too_short")
            << QString::fromUtf16(blank).toUtf8().toHex().constData();
}
