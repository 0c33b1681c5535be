import QtQuick
import Game.Kit

OfferHeader {
    text: Texts.tr("first_purchase_header")
}
