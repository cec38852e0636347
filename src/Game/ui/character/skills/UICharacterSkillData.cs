namespace Torvane;

/// <summary>A skill as a character has learnt it, and the level that is shown.</summary>
public struct UICharacterSkillData(CharacterSkill characterSkill, int targetLevel)
{
    public CharacterSkill characterSkill = characterSkill;
    public int targetLevel = targetLevel;

    public UICharacterSkillData(CharacterSkill characterSkill) : this(characterSkill, characterSkill.level) { }

    public UICharacterSkillData(BaseSkill skill, int targetLevel) : this(CharacterSkill.Create(skill, targetLevel), targetLevel) { }
}
