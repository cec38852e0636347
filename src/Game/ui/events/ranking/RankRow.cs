using Engine.Widgets;

namespace Brevant;

/// <summary>What all rankings have in common: a medal for the best three, and a mark for whoever looks.</summary>
public sealed class RankRow : Component
{
    private static readonly Colour[] medals = [Theme.Accent, Colour.FromBytes(195, 204, 214), Colour.FromBytes(205, 142, 96)];

    [Authored] private Image medal = null!;
    [Authored] private Label number = null!;
    [Authored] private GameObject mark = null!;

    public void Show(int rank, bool isOwn)
    {
        var hasMedal = rank <= medals.Length;
        medal.GameObject.SetActive(hasMedal);
        if (hasMedal)
            medal.Colour = medals[rank - 1];
        number.Colour = hasMedal ? Theme.Panel.WithAlpha(1) : Theme.Ink;
        mark.SetActive(isOwn);
    }
}
