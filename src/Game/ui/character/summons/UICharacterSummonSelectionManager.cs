/*
 * Binds the shared selection manager to summon rows, whose record may be null.
 */
namespace Torvane;

public class CharacterSummonEvent : AuthoredEvent<CharacterSummon?>;

public class UICharacterSummonEvent : AuthoredEvent<UICharacterSummon>;

public partial class UICharacterSummonSelectionManager :
    UISelectionManager<CharacterSummon?, UICharacterSummon, CharacterSummonEvent, UICharacterSummonEvent>;
