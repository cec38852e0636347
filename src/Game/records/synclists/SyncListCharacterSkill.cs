namespace Torvane;

public partial class SyncListCharacterSkill
{
}
