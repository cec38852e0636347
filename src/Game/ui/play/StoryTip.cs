using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>Tells about what a row asks for, and with its story where one has it, while the pointer is over the row.</summary>
public sealed class StoryTip : Component, IPointerEnter, IPointerExit
{
    internal static readonly LiveList<StoryTip> All = [];

    private bool isAnyOfKind;

    internal BaseGameData? Wanted { get; private set; }

    /// <summary>What the row asks for, if there isn't enough of it.</summary>
    internal BaseGameData? Missing { get; private set; }

    /// <summary>As the row names it: "Wood", where any branch will do.</summary>
    internal string RowName => GameObject.GetInChildren<Label>()?.Text ?? "";

    /// <summary>Where one has what isn't a thing itself, such as water.</summary>
    internal string? WayToGet { get; private set; }

    /// <summary>None where it is still to be found out.</summary>
    public void Tell(BaseGameData? newWanted, bool isMissing = false, string? wayToGet = null) =>
        (Wanted, Missing, isAnyOfKind, WayToGet) = (newWanted, isMissing ? newWanted : null, false, wayToGet);

    /// <summary>Where any of a kind will do and there is none: about the plainest.</summary>
    public void TellKind<T>() where T : BaseItem
    {
        Tell(GameInstance.Items.Values.OfType<T>().MinBy(item => item.SellPrice), isMissing: true);
        isAnyOfKind = true;
    }

    public void OnPointerEnter(PointerEvent pointer)
    {
        if (Wanted is not null && GameObject.GetInParent<MissingStory>()?.Tell(this) == true)
            return; // it stands right below
        // The row names the kind, so the tip does, too.
        if (isAnyOfKind && Wanted is BaseItem plainest)
            GameplayScreen.Current?.Tip.Show(this, plainest.TypeTitle, TextFormat.Format("{0}: {1}", plainest.Title, plainest.Description));
        else if (Wanted is not null)
            GameplayScreen.Current?.Tip.Show(this, Wanted.Title, Wanted.Description);
    }

    public void OnPointerExit(PointerEvent pointer) => Leave();

    protected override void OnEnabled() => All.Add(this);

    protected override void OnDisabled()
    {
        All.Remove(this);
        Leave();
    }

    private void Leave()
    {
        GameObject.GetInParent<MissingStory>()?.Leave(this);
        GameplayScreen.Current?.Tip.Hide(this);
    }
}
