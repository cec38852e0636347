/*
 * Binds the shared selection manager to skill rows, with one event type carrying the data and one
 * carrying the row.
 */
namespace Torvane;

public class CharacterSkillEvent : AuthoredEvent<UICharacterSkillData>;

public class UICharacterSkillEvent : AuthoredEvent<UICharacterSkill>;

public partial class UICharacterSkillSelectionManager :
    UISelectionManager<UICharacterSkillData, UICharacterSkill, CharacterSkillEvent, UICharacterSkillEvent>;
