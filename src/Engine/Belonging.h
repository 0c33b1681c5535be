#pragma once

class QObject;
class QQuickItem;

// An object that starts tasks must have a parent inside its view, even if the view holds it in a unique_ptr or as a
// member. Otherwise its tasks would still run while the view is being destroyed. An assertion names the class of any
// object that breaks this rule.
namespace Engine::Detail {

void expectBelonging(const QObject *taskOwner);
void deleteView(QQuickItem *item);

// Exempts an object whose tasks use nothing of the view that holds it.
void goOnAlone(const QObject *taskOwner);

} // namespace Engine::Detail
