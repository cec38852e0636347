using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>A text that ends in dots is told in full while it is pointed at, unless a tip tells more.</summary>
public sealed class TellsShortened : Component
{
    private Label? told;

    protected override void OnFrame()
    {
        var pointed = Pointers.FindShortened();
        if (GameplayScreen.Current is not { } screen)
            return;
        if (told is not null && told != pointed)
        {
            screen.Tip.Hide(told);
            told = null;
        }
        if (pointed is null || !screen.Tip.IsFree)
            return;
        told = pointed;
        screen.Tip.Show(pointed, pointed.HasTags ? pointed.Text : Markup.Neutralize(pointed.Text), "");
    }
}
