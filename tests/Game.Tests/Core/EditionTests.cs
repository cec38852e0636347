/*
 * Checks which changes to the assets alter GameEdition.Own, the value by which two peers can tell
 * whether their data fits together, and what a refused peer is told. Assets are added under
 * made-up names, and the edition is compared before and after.
 */
using Engine.Net;

namespace Core;

public class EditionTests : EngineTest
{
    [Theory]
    [InlineData("data/items/moon", "definition Item MoonDust", true)]
    [InlineData("entities/moon", "template MoonGate\n+ NetworkIdentity\n+ WarpPortalEntity", true)]
    [InlineData("screens/moon", "template MoonWindow", false)]
    public void WhatPeersNameByItsNumberCounts(string name, string text, bool counts)
    {
        var before = GameEdition.Own;
        Assets.AddFile(name, text);
        Assert.Equal(counts, before != GameEdition.Own);
        var after = GameEdition.Own;
        // The indented line only sets a value inside the definition or component, and values don't
        // alter the edition.
        Assets.AddFile(name, $"{text}\n  weight: 5");
        Assert.Equal(after, GameEdition.Own);
        // An empty text under the same name takes the definition away again, so the edition must
        // return to exactly what it was.
        Assets.AddFile(name, "");
        Assert.Equal(before, GameEdition.Own);
    }

    [Fact]
    public void SoDoesTheOrderOfWhatObjectsConsistOf()
    {
        // Both versions have the same two components, so only their order can make the difference.
        Assets.AddFile("entities/moon", "template MoonGate\n+ NetworkIdentity\n+ WarpPortalEntity");
        var before = GameEdition.Own;
        Assets.AddFile("entities/moon", "template MoonGate\n+ WarpPortalEntity\n+ NetworkIdentity");
        Assert.NotEqual(before, GameEdition.Own);
    }

    /// <summary>
    /// The game's own version has to lie between 0.9.12 and 99.0.0 for these cases. Without a
    /// version nobody can be called older, and the answer falls back to the hash error.
    /// </summary>
    [Theory]
    [InlineData("0.9.12", UITextKeys.UI_ERROR_VERSION_IS_OLDER)]
    [InlineData("99.0.0", UITextKeys.UI_ERROR_SERVER_VERSION_IS_OLDER)]
    [InlineData("", UITextKeys.UI_ERROR_INVALID_SERVER_HASH)]
    public void WhoIsRefusedReadsWhichSideIsOlder(string version, UITextKeys expected) =>
        Assert.Equal(expected, (UITextKeys)new NetReader(GameEdition.Explain(new Edition(1, version))).ReadPackedUShort());
}
