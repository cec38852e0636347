namespace Torvane;

public partial class CharacterSkill
{
}
