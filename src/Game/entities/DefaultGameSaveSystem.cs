namespace Torvane;

public partial class DefaultGameSaveSystem : BaseGameSaveSystem
{
}
