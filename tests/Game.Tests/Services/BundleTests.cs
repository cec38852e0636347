/*
 * Runs an AssetBundleManager against a StudioServer on this machine. The constructor opens an
 * empty content folder, serves three bundles with a manifest that holds their hashes, and counts
 * the manager's success and failure callbacks. Load runs the manager's routine to its end, and
 * Fetched reads from the server's request log which bundles were asked for. The sizes theory needs
 * no bundles and checks only how a byte count is written.
 */
using System.Text;

namespace Services;

/// <summary>A start from bundles: all of them come in order, or a failure is told and can be tried again.</summary>
public sealed class BundleTests : EngineTest
{
    private const string Icons = "template Icon\nlayer: 4\n", Menu = "template Menu\n> Sign : @Icon\n", First = "scene FromBundle\n> Start : @Menu\n";

    private readonly string content = Directory.CreateTempSubdirectory("content").FullName;
    private readonly StudioServer server = new();
    private readonly AssetBundleManager manager;
    private int loaded, failed;

    public BundleTests()
    {
        Assets.Open(content);
        Serve("icons", Icons).Serve("menu", Menu).Serve("first", First);
        // The manifest names icons last although both others depend on it, so the right order can
        // only come from the dependencies. Each hash is taken from the served text; a bundle with
        // any other text doesn't match.
        Serve("StandaloneLinux64", $$"""
            definition AssetBundleManifest AssetBundleManifest
            bundles:
              - { name: menu, hash: {{Hash(Menu)}}, dependencies: [icons] }
              - { name: first, hash: {{Hash(First)}}, dependencies: [icons, menu] }
              - { name: icons, hash: {{Hash(Icons)}} }
            """);
        manager = new GameObject("Bundles").Add<AssetBundleManager>();
        (manager.loadAssetBundleOnStart, manager.serverUrl, manager.initSceneName) = (false, server.Address + "/", "FromBundle");
        // This is called for each bundle and not for each run: three bundles make 3, and a second
        // run makes 6 though no bundle is fetched again.
        manager.onAssetBundlesLoaded.Add(() => loaded++);
        manager.onAssetBundlesLoadedFail.Add(() => failed++);
    }

    public override void Dispose()
    {
        server.Dispose();
        Directory.Delete(content, true);
        base.Dispose();
    }

    [Fact]
    public void AllComeInOrderAndTheFirstSceneOpens()
    {
        Load();
        Assert.Equal((3, 3, 3, 1f), (loaded, manager.LoadedAssetBundlesCount, manager.LoadingAssetBundlesCount, manager.TotalLoadProgress));
        Assert.Equal(["icons", "menu", "first"], Fetched());
        // Layer 4 is written only in icons. The scene's Start is a Menu and its child Sign is an
        // Icon, so finding 4 here shows that all three bundles were joined.
        Assert.Equal(4, Scenes.Find("FromBundle")!.Objects[0].Transform.Children[0].GameObject.Layer);
        // Only the manifest is fetched again.
        server.Requests.Clear();
        Load();
        Assert.Empty(Fetched());
        Assert.Equal(6, loaded);
    }

    [Theory]
    [InlineData(404, "")]
    [InlineData(200, "template Menu\nlayer: 7\n")]
    public void AFailureEndsItAndItCanBeginAgain(int status, string text)
    {
        var view = new GameObject("View").Add<UIAssetBundleLoading>();
        view.rootObject = new GameObject("Progress");
        // By now icons has come, which is why loaded is 1 when menu fails. The second case answers
        // 200, but its text hasn't the hash in the manifest, so it must count as a failure too.
        server.Answer("/StandaloneLinux64/menu", status, text);
        Load();
        Assert.Equal((1, 1, AssetBundleManager.LoadState.None), (loaded, failed, manager.CurrentLoadState));
        Assert.False(view.rootObject.ActiveSelf);
        Assert.Null(Scenes.Find("FromBundle"));
        // The right text replaces the bad answer, and the same manager loads again without being
        // reset.
        Serve("menu", Menu);
        Load();
        Assert.Equal(AssetBundleManager.LoadState.Done, manager.CurrentLoadState);
        Assert.NotNull(Scenes.Find("FromBundle"));
    }

    /// <summary>
    /// The unit changes at 1000 but the division is by 1024, so 1000 gives 0.98 KB. 1048575 is just
    /// under 1024 KB, which is past 1000, so it is told as 1.00 MB after rounding.
    /// </summary>
    [Theory]
    [InlineData(0, "0.00 bytes")]
    [InlineData(-1, "-1.00 bytes")]
    [InlineData(999, "999.00 bytes")]
    [InlineData(1000, "0.98 KB")]
    [InlineData(1536, "1.50 KB")]
    [InlineData(1048575, "1.00 MB")]
    public void SizesHaveTheirUnit(long size, string text) => Assert.Equal(text, UIAssetBundleLoading.SizeSuffix("{0} {1}", size, 2));

    private static string Hash(string text) => AssetBundle.HashOf(Encoding.UTF8.GetBytes(text));

    private BundleTests Serve(string name, string text)
    {
        server.Answer($"/StandaloneLinux64/{name}", 200, text);
        return this;
    }

    /// <summary>
    /// From "GET /StandaloneLinux64/menu ..." this takes the path and then its last part, "menu".
    /// The manifest has the folder's own name, so "64/Standalone" occurs only in its path and
    /// leaves it out.
    /// </summary>
    private IEnumerable<string> Fetched() => server.Requests
        .Where(request => request.StartsWith("GET") && !request.Contains("64/Standalone"))
        .Select(request => request.Split(' ')[1].Split('/')[^1]);

    private void Load()
    {
        var run = manager.StartRoutine(manager.LoadAssetBundlesFromUrlRoutine(manager.ServerUrl));
        Await(() => run.IsOver, "it loads for ever", 0.05);
        Step(2);
    }
}
