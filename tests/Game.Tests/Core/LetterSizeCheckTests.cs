/*
 * Checks that LetterSizeCheck refuses labels with letters smaller than 14 on screens but lets them
 * pass on a canvas in the world.
 */
using Brevant;
using Engine.Widgets;

namespace Core;

public class LetterSizeCheckTests : GameTest
{
    /// <summary>
    /// 13 and 14 lie on either side of the limit, and 14 itself is accepted.
    /// </summary>
    [Theory]
    [InlineData(13, false, 1)]
    [InlineData(14, false, 0)]
    [InlineData(13, true, 0)] // it grows as one comes nearer
    public void SmallLettersAreRefusedOnScreens(float size, bool isInWorld, int refused)
    {
        var sheet = isInWorld ? Canvas.MakeInWorld("Sheet", null, new(100)).GameObject : RectTransform.Make("Sheet", null);
        RectTransform.Make("Words", sheet).Add<Label>().Size = size;
        Assert.Equal(refused, new LetterSizeCheck().Check(sheet).Count());
    }
}
