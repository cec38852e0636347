/*
 * Checks two rules of FrameCheck on small widget trees: nothing may lie on the frame of a panel,
 * and the mark of a chosen row belongs behind its words. Check returns its complaints, so an empty
 * result means that the layout is accepted.
 */
using Brevant;
using Engine.Pictures;
using Engine.Widgets;

namespace Core;

public class FrameCheckTests : GameTest
{
    [Theory]
    [InlineData(8, 7, false)]
    [InlineData(4, 2, true)]
    [InlineData(4, -34, false)] // below the panel
    public void NothingLiesOnTheOakAroundAPanel(float aside, float above, bool isRefused)
    {
        var panel = Assets.Load<GameObject>("Widgets/PlainPanel")!.Copy(active: false);
        var line = (RectTransform)new GameObject("Line", panel).Add<Image>().Transform;
        // Anchored along the bottom edge, the line is the panel's width less aside at both ends.
        // Adding the pivot's share of its height of 2 puts its lower edge exactly above units over
        // the panel's.
        line.Anchor = Anchor.BottomEdge;
        (line.SizeDelta, line.AnchoredPosition) = (new(-aside * 2, 2), new(0, above + line.Pivot.Y * 2));
        Assert.Equal(isRefused, new FrameCheck().Check(panel).Any());
    }

    /// <summary>
    /// Later children are drawn over earlier ones, so the moment at which the name is added decides
    /// whether the mark covers it.
    /// </summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void WhatIsChosenHasItsMarkBehindTheWords(bool isBehind)
    {
        var row = new GameObject("Row");
        if (!isBehind)
            AddName();
        new GameObject("Mark", row).Add<Image>().Sprite = Assets.Load<Sprite>("Shapes/Chosen");
        if (isBehind)
            AddName();
        Assert.Equal(!isBehind, new FrameCheck().Check(row).Any());

        void AddName() => new GameObject("Name", row).Add<Label>().Text = "Bob";
    }
}
