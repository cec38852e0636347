/*
 * Checks how assets and scenes are found, kept and let go through AddressableHelper and
 * ResourceController, and how BinaryRows reads a serialised table. Both helpers keep their state
 * in static members, so the order of calls within a test matters, and some tests call
 * MainLoop.Reset to see that this state is cleared. Asynchronous calls go through Finish, which
 * hands back their result.
 */
namespace Core;

public class AssetTests : EngineTest
{
    // A list with room for four rows that holds one, as .NET's former serialiser wrote it.
    private const string Table =
        "AAEAAAD/////AQAAAAAAAAAMAgAAAERBc3NlbWJseS1HYW1lLCBWZXJzaW9uPTEuMC4wLjAsIEN1bHR1cmU9bmV1dHJhbCwgUHVibGljS2V5VG9rZW49bnVsbAQBAAAAelN5c3RlbS5Db2xsZWN0aW" +
        "9ucy5HZW5lcmljLkxpc3RgMVtbVG9ydmFuZS5WaXBEYXRhLCBBc3NlbWJseS1HYW1lLCBWZXJzaW9uPTEuMC4wLjAsIEN1bHR1cmU9bmV1dHJhbCwgUHVibGljS2V5VG9rZW49bnVsbF1dAwAAAAZf" +
        "aXRlbXMFX3NpemUIX3ZlcnNpb24EAAARVG9ydmFuZS5WaXBEYXRhW10CAAAACAgJAwAAAAEAAAABAAAABwMAAAAAAQAAAAQAAAAED1RvcnZhbmUuVmlwRGF0YQIAAAAJBAAAAA0DBQQAAAAPVG9ydm" +
        "FuZS5WaXBEYXRhBQAAAANWaXADRXhwCUV4cFJld2FyZApHb2xkUmV3YXJkCU5hbWVGcmFtZQAAAAAACAgICAgCAAAABwAAAPQBAAABAAAAAgAAAAMAAAAL";

    /// <summary>
    /// Once PreloadGroups is set, a key leads to an asset only after MappingPreloadLocation has
    /// run, which is why the same load is tried before and after it.
    /// </summary>
    [Fact]
    public void OnlyWhatIsMappedHasAPath()
    {
        Assert.NotNull(Load<Currency>("GuildCoin"));
        AddressableHelper.ReleaseAll();
        // The group "nothing" matches no asset and must not keep the groups after it from being
        // mapped.
        AddressableHelper.PreloadGroups = ["nothing", "skills", "currencies", "data"];
        Assert.Null(Load<Currency>("GuildCoin"));
        Finish(AddressableHelper.MappingPreloadLocation());
        Assert.NotNull(Load<Currency>("GuildCoin"));
        // The scene "Blocks" is in none of the mapped groups, so its key gives null rather than an
        // error.
        Assert.Null(Load<GameObject>("Blocks"));
        MainLoop.Reset();
        Assert.Null(AddressableHelper.PreloadGroups);
    }

    [Fact]
    public void ShortPathsComeTogetherAgain()
    {
        AddressableHelper.useDefaultKeyPath = true;
        AddressableHelper.DefaultResourcePath = "Data";
        AddressableHelper.PreloadGroups = ["Data/VipData.txt"];
        Finish(AddressableHelper.MappingPreloadLocation());
        // "VipData" has neither folder nor extension, yet the full key has both, so the way there
        // and back must restore them from the default path and the mapped group.
        Assert.Equal("Data/VipData.txt", AddressableHelper.GetFullKey(AddressableHelper.GetResourceKeyPath("VipData")));
        // The path is static and would otherwise stay changed for whatever runs next.
        AddressableHelper.DefaultResourcePath = "Assets/SGResources";
    }

    [Fact]
    public void WhatIsLetGoHereStaysWithOthers()
    {
        var coin = Finish(ResourceController.GetAssetAddressable<Currency>("GuildCoin", permanent: true));
        // The second request, without permanent, returns the same object but also enters it among
        // the temporary assets. The coin is now held in both places.
        Assert.Same(coin, Finish(ResourceController.GetAssetAddressable<Currency>("GuildCoin")));
        Assert.True(ResourceController.TryGetTempAsset<Currency>("GuildCoin", out _));
        // This empties only the temporary side. The permanent entry survives until MainLoop.Reset,
        // and Assets itself still gives the same object.
        ResourceController.ReleaseUnusedAsset();
        Assert.False(ResourceController.TryGetTempAsset<Currency>("GuildCoin", out _));
        Assert.Null(AddressableHelper.GetKeepHandle<Currency>("GuildCoin"));
        Assert.Same(coin, Assets.Load<Currency>("GuildCoin"));
        Assert.True(ResourceController.TryGetAsset<Currency>("GuildCoin", out var kept) && kept == coin);
        MainLoop.Reset();
        Assert.False(ResourceController.TryGetAsset<Currency>("GuildCoin", out _));
    }

    [Fact]
    public void AListTellsWhatIsMissingAndGivesTheRest()
    {
        // Without a second argument a missing key is skipped and the others are returned.
        var found = Finish(ResourceController.GetAssetsAddressable<Currency>(["nothing", "GuildCoin"]));
        Assert.Equal("GuildCoin", Assert.Single(found).Id);
        Assert.True(ResourceController.TryGetTempAsset<Currency>("GuildCoin", out _));
        // With a second argument one missing key empties the whole result. The next call with the
        // same argument still finds the coin, and lists it once though it is asked for twice.
        Assert.Empty(Finish(ResourceController.GetAssetsAddressable<Currency>(["GuildCoin", "nothing"], "coins")));
        Assert.Single(Finish(ResourceController.GetAssetsAddressable<Currency>(["GuildCoin", "GuildCoin"], "coins")));
        Assert.Null(Finish(AddressableHelper.GetAssetsPathByLabel("nothing")));
        Assert.True(Finish(AddressableHelper.IsAddressableKeyValid("currencies")));
    }

    [Fact]
    public void ATemplateCanBeAskedForItsComponent()
    {
        // The template is loaded as a plain object first; asking for a component then gives the
        // one it carries, or null if it has none of that type.
        Assert.NotNull(Finish(ResourceController.GetAssetAddressable<GameObject>("Wolf", permanent: true)));
        Assert.NotNull(Finish(ResourceController.GetObjectAddressable<BaseMonsterCharacterEntity>("Wolf")));
        Assert.Null(Finish(ResourceController.GetObjectAddressable<GameInstance>("Wolf")));
    }

    [Fact]
    public void OneSceneTakesThePlaceOfAnother()
    {
        var before = Scenes.Active;
        // LoadSceneAsyncProgress opens a scene beside the active one, whereas LoadSceneAsync below
        // closes the active scene and takes its place.
        var beside = Finish(AddressableHelper.LoadSceneAsyncProgress("Blocks")!.Task)!;
        Assert.True(before.IsOpen);
        AddressableHelper.UnloadScene(beside);
        Assert.False(beside.IsOpen);
        var next = Finish(AddressableHelper.LoadSceneAsync("Blocks"));
        Assert.Same(next, Scenes.Active);
        Assert.False(before.IsOpen);
        // An unknown scene gives null at once instead of an operation that fails later, hence the
        // null-forgiving mark on the call above.
        Assert.Null(AddressableHelper.LoadSceneAsyncProgress("nothing"));
    }

    [Fact]
    public void ATableOfAnotherToolIsReadAndADamagedOneRefused()
    {
        var bytes = Convert.FromBase64String(Table);
        Assert.True(BinaryRows.TryRead<VipData>(bytes, out var rows));
        // Single makes sure that the three unused places of the list's array are not returned as
        // rows.
        Assert.Equal((7, 500), (rows.Single().Vip, rows[0].Exp));
        // Each shorter beginning of the table, from no bytes to all but the last, has to be
        // refused with false and without an exception.
        for (var length = 0; length < bytes.Length; length++)
            Assert.False(BinaryRows.TryRead<VipData>(bytes[..length], out _));
    }

    private static T? Load<T>(string path) where T : class => Finish(AddressableHelper.LoadAssetAsync<T>(path));
}
