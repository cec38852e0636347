using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>Groups of which nothing is shown take no room, nor does the line above them.</summary>
public sealed class FactGroups : Component
{
    /// <summary>What one can do without where there is little room, the first of them first. They may stand elsewhere.</summary>
    [Authored] private GameObject[] spare = [];

    /// <summary>If it would have to scroll, they are left out first.</summary>
    [Authored] private ScrollView? window;

    private int left;
    private CharacterItem? told;

    public int Spare => spare.Length;

    /// <summary>For who has to know at once how high all of it is.</summary>
    /// <param name="leftOut">Of those that one can do without.</param>
    public void Settle(int leftOut)
    {
        left = leftOut;
        for (var i = 0; i < spare.Length; i++)
        {
            if (spare[i].Transform.Parent != Transform)
                spare[i].SetActive(i >= left);
        }
        Settle();
    }

    public void Settle()
    {
        for (var i = 0; i < Transform.ChildCount; i++)
        {
            var group = Transform.Children[i];
            group.GameObject.SetActive(!IsLeftOut(group.GameObject) && HasFacts(group));
        }
    }

    private bool IsLeftOut(GameObject group)
    {
        for (var i = 0; i < left; i++)
        {
            if (spare[i] == group)
                return true;
        }
        return false;
    }

    protected override void OnEnabled() => Settle();

    protected override void OnLateFrame()
    {
        if (window is not null)
            LeaveRoom(window);
        Settle();
    }

    private void LeaveRoom(ScrollView view)
    {
        var thing = GetInParent<UICharacterItem>()?.CharacterItem;
        if (told != thing)
            (told, left) = (thing, 0);
        else if (left < spare.Length && ((RectTransform)Transform).Height > ((RectTransform)view.Transform).Height + 1)
            left++;
    }

    private static bool HasFacts(Transform group)
    {
        for (var i = 0; i < group.ChildCount; i++)
        {
            // A heading is no fact; it stands where the layout leaves room for it.
            if (group.Children[i].GameObject is { ActiveSelf: true } part && part.Get<LayoutElement>() is not { IsIgnored: true } && IsAnythingOf(part))
                return true;
        }
        return false;
    }

    // What a skill gives may be lines of which none has anything to tell.
    private static bool IsAnythingOf(GameObject part)
    {
        var children = part.Transform.Children;
        for (var i = 0; i < children.Count; i++)
        {
            if (children[i].GameObject.ActiveSelf)
                return true;
        }
        return children.Count == 0;
    }
}
