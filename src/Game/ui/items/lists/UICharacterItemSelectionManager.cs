/*
 * Binds the generic selection manager and its two events to item rows and their data.
 */
namespace Torvane;

public class CharacterItemEvent : AuthoredEvent<UICharacterItemData>;

public class UICharacterItemEvent : AuthoredEvent<UICharacterItem>;

public partial class UICharacterItemSelectionManager :
    UISelectionManager<UICharacterItemData, UICharacterItem, CharacterItemEvent, UICharacterItemEvent>;
