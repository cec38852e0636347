namespace Torvane;

/// <summary>A row without the tasks.</summary>
public partial class VYDUICharacterQuest : UICharacterQuest
{
    protected override void UpdateUI() { }
}
