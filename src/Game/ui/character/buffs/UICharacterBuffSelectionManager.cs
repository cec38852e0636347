/*
 * Names the event and manager types with which buffs are selected, by record or by row.
 */
namespace Torvane;

public class CharacterBuffEvent : AuthoredEvent<CharacterBuff?>;

public class UICharacterBuffEvent : AuthoredEvent<UICharacterBuff>;

public partial class UICharacterBuffSelectionManager :
    UISelectionManager<CharacterBuff?, UICharacterBuff, CharacterBuffEvent, UICharacterBuffEvent>;
