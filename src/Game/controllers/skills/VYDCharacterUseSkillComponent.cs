namespace Torvane;

/// <summary>Skills go to where the player pointed when he used them, also those that he doesn't aim himself.</summary>
public partial class VYDCharacterUseSkillComponent : DefaultCharacterUseSkillComponent
{
    protected override bool IsAimKept(BaseSkill skill, AimPosition aimPosition) => aimPosition.type == AimPositionType.Position;
}
