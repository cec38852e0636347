/*
 * Binds the generic selection manager to quests: one event carries the entry, another its row.
 */
namespace Torvane;

public class CharacterQuestEvent : AuthoredEvent<CharacterQuest?>;

public class UICharacterQuestEvent : AuthoredEvent<UICharacterQuest>;

public partial class UICharacterQuestSelectionManager :
    UISelectionManager<CharacterQuest?, UICharacterQuest, CharacterQuestEvent, UICharacterQuestEvent>;
