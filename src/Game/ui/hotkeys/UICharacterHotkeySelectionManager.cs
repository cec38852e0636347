/*
 * Binds the general selection manager to hotkeys, with one event for the data and one for the
 * widget, so that a bar can track its selected key.
 */
namespace Torvane;

public class CharacterHotkeyEvent : AuthoredEvent<CharacterHotkey?>;

public class UICharacterHotkeyEvent : AuthoredEvent<UICharacterHotkey>;

public partial class UICharacterHotkeySelectionManager :
    UISelectionManager<CharacterHotkey?, UICharacterHotkey, CharacterHotkeyEvent, UICharacterHotkeyEvent>;
