#pragma once

class QObject;
class QQuickItem;

// Whoever starts tasks in a view has a parent in its tree, also where the view holds it by a unique_ptr or as a member.
// Only so do the tasks stop before the view is taken apart, part by part. An assertion names the class when a view
// goes, and with it somebody who has started tasks without a parent there.
namespace Engine::Detail {

void expectBelonging(const QObject *taskOwner);
void deleteView(QQuickItem *item);

// For one whose tasks use nothing of the view that holds it.
void goOnAlone(const QObject *taskOwner);

} // namespace Engine::Detail
