pragma Singleton
import QtQuick

// The screen reader's texts for things that are only drawn, in the player's language.
QtObject {
    function say(key) { // `Texts` is missing when a page is shown without the game
        return typeof Texts === "undefined" ? "" : Texts.tr(key);
    }

    // "Back" for "UI/back", "Gems" for "GameResources/GEM"; empty for decorative icons.
    function icon(name) {
        // Removes size and colour from the name.
        const id = name.split("/").pop().replace(/^(GEM|GIFT_BOX|CHEST)_.*/, "$1");
        return say("icon_" + id) || say("ceremony_title_" + id)
            || say("reward_name_" + id.replace("PLAYER_", "").toLowerCase());
    }

    // "Gems: 50" for an icon with "50" or "x50"
    function amount(iconName, amount) {
        const name = icon(iconName);
        const number = String(amount || "").replace("x", "");
        return name && number ? say("name_and_value").replace("%name%", name).replace("%value%", number) : name || number;
    }

    function all(parts) { // joins the parts without repeating any
        return parts.filter((part, place) => part && parts.indexOf(part) === place).join(Theme.rightToLeft ? "، " : ", ");
    }
}
