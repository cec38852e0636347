namespace Torvane;

public partial class StatusEffect : BaseGameData
{
}
