/*
 * Fills the tutorial's popups. The two colour popups run the same wrong word and answer through
 * WordValidator::checkLetters: the first hides which letters are misplaced, and the second later
 * reveals the first of them. The lesson popup instead explains a hint and runs a callback once it
 * is closed.
 */
#include "Tutorial/TutorialPopups.h"

#include "Core/Words/WordValidator.h"
#include "Engine/Texts.h"

namespace Pelmora {

void FTUETutorialPopup::Open(const QString &wrongWord, const QString &answer)
{
    const QList<LetterCheck> checks = WordValidator::checkLetters(wrongWord, answer);
    m_word = wrongWord;
    m_hasAbsentLetter = checks.contains(LetterCheck::DoesNotExist);
    emit changed();
    setActive(true);
    // The loop below indexes the tiles of this row, so the board needs one tile for each letter
    // first.
    letters->SetupBoard(1, int(wrongWord.size()), 1);
    for (int i = 0; i < wrongWord.size(); ++i) {
        const bool isSecret = checks[i] == LetterCheck::WrongPlace; // the player finds out by typing the word
        letters->rows.front()->letterTiles[i]->showAtOnce(wrongWord.mid(i, 1),
                                                          isSecret ? LetterCheck::Default : checks[i], {});
    }
}

void FTUETutorialYellowLetterPopup::Open(const QString &wrongWord, const QString &answer)
{
    // Only the first misplaced letter is explained, even if the word has several.
    const qsizetype place = WordValidator::checkLetters(wrongWord, answer).indexOf(LetterCheck::WrongPlace);
    if (place < 0)
        return;
    const QString letter = wrongWord.mid(place, 1);
    m_description =
        text(QStringLiteral("ftuetutorial_instructions2")).replace("%word%", answer).replace("%letter%", letter);
    emit changed();
    setActive(true);
    tile->SetupBoard(1, 1, 1);
    tile->rows.front()->letterTiles.front()->showAtOnce(letter, LetterCheck::WrongPlace, {});
    startTask(this, hideSoon());
}

Task<> FTUETutorialYellowLetterPopup::hideSoon()
{
    // The popup stays for three seconds and then takes the same path as a click on close.
    co_await seconds(3);
    CloseClicked();
}

void TutorialLesson::Open(const QString &currencyId, std::function<void()> tried)
{
    m_icon = QStringLiteral("GameResources/") + currencyId;
    m_description = text(QStringLiteral("ceremony_description_") + currencyId);
    m_tried = std::move(tried);
    emit changed();
    setActive(true);
}

void TutorialLesson::CloseClicked()
{
    Hide();
    // m_tried is emptied before the call, so a second close runs nothing, and the callback may
    // open this lesson again without its new callback being lost.
    if (const auto tried = std::exchange(m_tried, {}))
        tried();
}

} // namespace Pelmora
