pragma Singleton
import QtQuick

// What a screen reader says for what is only drawn, in the player's language.
QtObject {
    function say(key) { // a page shown without the game has no texts
        return typeof Texts === "undefined" ? "" : Texts.tr(key);
    }

    // "Back" for "UI/back", "Gems" for "GameResources/GEM"; nothing for an icon that only decorates.
    function icon(name) {
        const id = name.split("/").pop().replace(/^(GEM|GIFT_BOX|CHEST)_.*/, "$1"); // whatever the size and colour
        return say("icon_" + id) || say("ceremony_title_" + id)
            || say("reward_name_" + id.replace("PLAYER_", "").toLowerCase());
    }

    // "Gems: 50" for an icon with "50" or "x50"
    function amount(iconName, amount) {
        const name = icon(iconName);
        const number = String(amount || "").replace("x", "");
        return name && number ? say("name_and_value").replace("%name%", name).replace("%value%", number) : name || number;
    }

    function all(parts) { // none twice
        return parts.filter((part, place) => part && parts.indexOf(part) === place).join(Theme.rightToLeft ? "، " : ", ");
    }
}
