using Engine.Pictures;

namespace Torvane;

/// <summary>An answer as it stands in the window.</summary>
public partial struct UINpcDialogMenuAction
{
    public string title;
    public Sprite? icon;
    public int menuIndex;

    /// <summary>What comes next.</summary>
    public NpcDialogType leadsTo;

    /// <summary>What somebody asks for or offers is agreed to.</summary>
    public bool isMain;

    /// <summary>What is agreed to, if that has a price.</summary>
    public NpcDialog? offer;

    /// <summary>It ends the talk, or leaves a question as it was.</summary>
    public bool isLeaving;

    /// <summary>It hands this in, once the player has chosen what he gets for it.</summary>
    public Quest? paidByChoice;
}
