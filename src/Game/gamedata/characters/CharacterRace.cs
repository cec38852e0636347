namespace Torvane;

public partial class CharacterRace : BaseGameData
{
}
