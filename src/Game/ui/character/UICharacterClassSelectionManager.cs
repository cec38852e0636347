/*
 * Binds the generic selection manager to character classes and their entries, with event types of
 * their own.
 */
namespace Torvane;

public class CharacterClassEvent : AuthoredEvent<BaseCharacter?>;

public class UICharacterClassEvent : AuthoredEvent<UICharacterClass>;

public partial class UICharacterClassSelectionManager :
    UISelectionManager<BaseCharacter?, UICharacterClass, CharacterClassEvent, UICharacterClassEvent>;
