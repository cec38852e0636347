namespace Torvane;

public partial class ItemRefine : BaseGameData
{
}
