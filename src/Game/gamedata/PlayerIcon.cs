namespace Torvane;

public partial class PlayerIcon : BaseGameData
{
    /// <summary>Neither offered nor to be chosen.</summary>
    public bool isLocked;

    public bool IsLocked { get => isLocked; set => isLocked = value; }
}
