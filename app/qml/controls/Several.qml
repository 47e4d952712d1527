pragma Singleton
import QtQml

QtObject {
    // "1 LEVEL", "2 LEVELS"
    function of(count, name) {
        return count + " " + name + (Number(count) === 1 ? "" : name === name.toUpperCase() ? "S" : "s")
    }
}
