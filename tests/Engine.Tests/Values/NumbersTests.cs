/*
 * Checks rounding to int, colour parsing and axis-aligned boxes at their edge cases.
 */
using System.Numerics;
using Engine;

public class NumbersTests
{
    /// <summary>
    /// Halves go to the even neighbour, so 0.5 gives 0 and 1.5 gives 2. A finite value that is too
    /// large stops at int.MaxValue, but positive infinity and NaN give int.MinValue.
    /// </summary>
    [Theory]
    [InlineData(0.5, 0, 1, 0)]
    [InlineData(1.5, 2, 2, 1)]
    [InlineData(-2.5, -2, -2, -3)]
    [InlineData(1e12, int.MaxValue, int.MaxValue, int.MaxValue)]
    [InlineData(double.PositiveInfinity, int.MinValue, int.MinValue, int.MinValue)]
    [InlineData(double.NaN, int.MinValue, int.MinValue, int.MinValue)]
    public void Whole_numbers(double value, int round, int ceil, int floor) =>
        Assert.Equal(
            (round, ceil, floor),
            (Numbers.RoundToInt(value), Numbers.CeilToInt(value), Numbers.FloorToInt(value)));

    /// <summary>
    /// A null stands for text that must be refused; case and outer blanks don't matter.
    /// </summary>
    [Theory]
    [InlineData("#ff8000", "#ff8000")]
    [InlineData("#FF800080", "#ff800080")]
    [InlineData(" Red ", "#ff0000")]
    [InlineData("#ff80", null)]
    [InlineData("#gg0000", null)]
    [InlineData("reddish", null)]
    public void Colours(string text, string? expected) =>
        Assert.Equal(expected, Colour.TryParse(text, out var colour) ? colour.ToString() : null);

    [Fact]
    public void Boxes()
    {
        // Made from centre and full size, so x runs from 0 to 2, y and z from -1 to 1.
        var box = new Bounds(new Vector3(1, 0, 0), new Vector3(2, 2, 2));
        Assert.True(box.Contains(new Vector3(2, 1, -1)));
        Assert.False(box.Contains(new Vector3(2.1f, 0, 0)));
        // This one starts at x = 2: touching faces count as meeting.
        Assert.True(box.Meets(new Bounds(new Vector3(3, 0, 0), new Vector3(2, 1, 1))));
        Assert.False(box.Meets(new Bounds(new Vector3(3.1f, 0, 0), new Vector3(2, 1, 1))));
        Assert.Equal(new Vector3(2, 0.5f, 1), box.Nearest(new Vector3(9, 0.5f, 4)));
        Assert.Equal(
            Bounds.Between(new Vector3(0, -1, -1), new Vector3(5, 1, 1)),
            box.Join(new Bounds(new Vector3(4.5f, 0, 0), Vector3.One)));
    }
}
