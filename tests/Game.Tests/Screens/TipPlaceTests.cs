/*
 * Checks where TipPlace.Find puts a tip of a given size in a room, with a gap of 8 and a list of
 * weighted rectangles it should rather not cover. Y grows upwards and a place is named by its
 * lower left corner.
 */
using Brevant;
using Engine;

namespace Screens;

public class TipPlaceTests
{
    private static readonly Rectangle room = new(16, 16, 1248, 688);
    private static readonly Rectangle bag = new(612, 126, 648, 556);
    private static readonly Rectangle bench = new(16, 168, 288, 424);

    /// <summary>Where the left lower corner of a tip about a thing stands.</summary>
    [Theory]
    [InlineData("beside the bag, level with a slot at its far end", true, 1180, 528, 200, 312, 384)]
    [InlineData("above a hero who stands there", true, 640, 288, 400, 312, 320)]
    [InlineData("beside a bench at the left", false, 112, 472, 400, 312, 328)]
    public void WhatTellsOfAThingStandsBesideItsPanel(string where, bool isInBag, float x, float y, float heroX, float left, float low)
    {
        // At the bag, 612 - 292 - 8 gives the left edge 312; at the bench, 16 + 288 + 8 gives the
        // same. The tops are level: 528 + 56 - 200 = 384. The hero in the second case reaches up
        // to 320, so the tip rises from 144 to 320.
        var (thing, panel) = (new Rectangle(x, y, 56, 56), isInBag ? bag : bench);
        var (place, _) = TipPlace.Find(new(292, 200), thing, panel, room, 8, [(new(heroX, 100, 60, 220), 6000), (thing, 20000), (bag, 2000), (bench, 2000)]);
        Assert.True((left, low) == (place.X, place.Y), $"{where}: {place}");
    }

    [Theory]
    [InlineData("above a button", 1000, 100, 946, 140)]
    [InlineData("beside one at the top", 1000, 660, 852, 652)]
    [InlineData("on the screen", 16, 20, 16, 60)]
    public void AFewWordsStandRightBesideTheirButton(string where, float x, float y, float left, float low)
    {
        var button = new Rectangle(x, y, 32, 32);
        // Centred above: 1000 + 16 - 70 = 946 and 100 + 32 + 8 = 140. At y 660 the tip would end
        // at 740, over the room's top of 704, so it goes to the left.
        var (place, _) = TipPlace.Find(new(140, 40), button, button, room, 8, [(button, 20000)]);
        Assert.True((left, low) == (place.X, place.Y), $"{where}: {place}");
    }

    [Fact]
    public void WhereNothingIsFreeItHidesLeast()
    {
        var thing = new Rectangle(640, 400, 56, 56);
        // Column 4 is the thing itself (400 + 4 * 60 = 640) and is left out. The tip is as wide as
        // the room, so it can't pass at the side.
        var slots = Enumerable.Range(0, 8).Select(column => new Rectangle(400 + column * 60, 400, 56, 56)).Where(slot => slot != thing);
        var (place, _) = TipPlace.Find(new(1248, 120), thing, room, room, 8, [(thing, 20000), (room, 2000), .. slots.Select(slot => (slot, 60f))]);
        Assert.True(place.Y >= thing.Top || place.Top <= thing.Y, $"{place}");
    }
}
