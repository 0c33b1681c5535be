#pragma once

#include <QObject>
#include <QString>

#include <vector>

// How long the game works on each frame, drawing apart. It counts the processor's time, so that a busy machine does not
// disturb it.
class FrameTimes : public QObject
{
public:
    FrameTimes();

    void at(const QString &where); // names the frames that follow; what the test itself did until now is not counted

    struct Frame
    {
        double milliseconds;
        QString where;
        double second; // since then
    };
    std::vector<Frame> worst(int count) const;

private:
    void nextFrame();

    std::vector<Frame> m_frames;
    QString m_where;
    double m_since = 0;
    double m_last = -1;
};
