namespace Torvane;

public partial class DamageElement : BaseGameData
{
}
