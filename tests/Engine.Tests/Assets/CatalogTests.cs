/*
 * Exercises the catalogue of content: each test writes its own small documents through Open and
 * then asks Assets or Scenes for them by address, label or folder. Asynchronous requests come to
 * an end inside Step, which runs frames by hand, so what a test does between a request and the
 * next Step decides the outcome. Handles can be released before or after that moment, and the
 * tests check what is left alive then.
 */
using Engine;
using Engine.Net;

public sealed class CatalogTests : ContentTest
{
    [Fact]
    public void Documents_are_found_by_address_label_and_folder()
    {
        // Three ways to get an address: Iron uses its written name, Tin its address line, and
        // Mint, which has neither, the name of its file. A label may be written with or without
        // brackets.
        Open(
            ("items/Ores", "definition SampleItem Iron\nlabel: ore, heavy\ntitle: Iron ore\n\ndefinition SampleItem Tin\naddress: Ores/Tin\nlabel: [ore]\n"),
            ("items/herbs/Mint", "# green\ndefinition SampleItem\ntitle: Mint"),
            ("files/Data/Table.json", "{\"a\": 1}")
        );
        Assert.Equal(["Iron", "Ores/Tin"], Assets.Find("ore"));
        // A folder is asked for like a label and takes in its subfolders, so Mint from items/herbs
        // comes too.
        Assert.Equal(["Iron", "Ores/Tin", "Mint"], Assets.Find("items"));
        Assert.Equal(["Mint"], Assets.LoadAll<SampleItem>("items/herbs").Select(item => item.Name));
        // The address replaces only the way to find it: the object is still named Tin, and its
        // unwritten title stays empty.
        Assert.Equal(("Tin", ""), (Assets.Load<SampleItem>("Ores/Tin")!.Name, Assets.Load<SampleItem>("Ores/Tin")!.title));
        Assert.Equal("{\"a\": 1}", Assets.Load<RawFile>("Data/Table.json")!.Text);
        Assert.Null(Assets.Load<SampleItem>("Gold"));
        // An address that exists gives null as well when the object is of another type.
        Assert.Null(Assets.Load<SampleMonster>("Mint"));
    }

    [Fact]
    public void An_object_that_somebody_holds_stays_the_one_for_its_address()
    {
        Open(("Mint", "definition SampleItem"));
        var held = Assets.Load<SampleItem>("Mint");
        Assets.Release("Mint");
        GC.Collect();
        // Comparing with held here also keeps it reachable during the collection, so the catalogue
        // must find the living object again instead of reading a second one.
        Assert.Same(held, Assets.Load<SampleItem>("Mint"));
    }

    [Fact]
    public void Loading_ends_in_a_later_frame_and_tells_callbacks_before_awaiters()
    {
        Open(("Mint", "definition SampleItem"));
        Step();
        var diary = new List<string>();
        var load = Assets.LoadAsync<SampleItem>("Mint");
        async Task Await() => diary.Add($"awaited {(await load)!.Name}");
        // The awaiter signs up before the callback does, yet is told after it: the order doesn't
        // come from who was first.
        Await().Forget();
        load.Completed += done => diary.Add($"told {done.Result!.Name}");
        Assert.Empty(diary);
        Step();
        Assert.Equal(["told Mint", "awaited Mint"], diary);
        // The load is already over, so this callback runs at once, without a Step.
        load.Completed += _ => diary.Add("told late");
        Assert.Equal("told late", diary[^1]);

        var unknown = Assets.LoadAllAsync<SampleItem>("nothing");
        var size = Assets.FindDownloadSize("Mint");
        Step();
        // A search that finds nothing does end, but counts as failed.
        Assert.Equal((true, false), (unknown.IsDone, unknown.Succeeded));
        Assert.Equal((true, 0L), (size.Succeeded, size.Result));
    }

    [Fact]
    public void What_is_let_go_before_it_is_there_goes_when_it_comes()
    {
        Open(("Row", "template"), ("Meadow", "scene\n> Rock"));
        var row = Assets.InstantiateAsync("Row");
        // Released while still loading: the handle has to remember this and leave no living copy
        // after the Step.
        row.Release();
        var before = Scenes.Active;
        var meadow = Scenes.OpenAsync("Meadow", SceneMode.Single);
        Step();
        Assert.False(row.Result.Exists());
        Assert.Same(meadow.Result, Scenes.Active);
        // Single closes the scene that was active, but not Kept.
        Assert.Equal((false, true), (before.IsOpen, Scenes.Kept.IsOpen));
        meadow.Release();
        Assert.False(meadow.Result!.IsOpen);
    }

    [Fact]
    public void With_a_window_a_scene_is_worked_out_beside_the_game()
    {
        Open(("Meadow", "scene\n> Field\n  + SampleField"));
        MainLoop.HasWindow = true;
        try
        {
            var meadow = Scenes.OpenAsync("Meadow");
            Step(3);
            // WorkAhead is still waiting for mayGoOn, so three frames pass without the scene
            // becoming visible to Find.
            Assert.Equal((false, null), (meadow.IsDone, Scenes.Find("Meadow")));
            SampleField.mayGoOn.Set();
            var field = Assert.Single(Finish(meadow.Task)!.Objects);
            // WorkAhead throws after its entry, and the scene opens all the same. Work done on the
            // main thread would have left "held up, " here.
            Assert.Equal("worked out, created", field.Get<SampleField>()!.diary);
        }
        finally
        {
            MainLoop.HasWindow = false;
        }
    }

    [Fact]
    public void A_copy_whose_parent_has_gone_is_not_made_and_only_own_copies_are_taken_back()
    {
        Open(("Row", "template\n+ SampleDialog"));
        var list = new GameObject("list");
        var first = Assets.InstantiateAsync("Row", list);
        Step();
        var second = Assets.InstantiateAsync("Row", list);
        // The parent goes between request and Step, so the second copy has nowhere to be put and
        // its load fails.
        list.Destroy();
        Step();
        Assert.Equal("Row", first.Result!.Name);
        Assert.False(second.Succeeded);

        var row = Assets.Instantiate("Row");
        // Only what Instantiate made itself is taken back; a copy of that copy is refused, and so
        // is a second return of the same one.
        Assert.False(Assets.ReleaseInstance(row!.Copy()));
        Assert.True(Assets.ReleaseInstance(row));
        Assert.False(row.Exists());
        Assert.False(Assets.ReleaseInstance(row));
    }

    [Fact]
    public void A_template_made_from_another_has_a_number_of_its_own_for_all_peers()
    {
        Open(("Base", "template\n+ NetworkIdentity"), ("Bush", "template Bush : @Base\naddress: Plants/Bush"));
        var known = Assets.Load<NetworkIdentity>("Base")!.HashAssetId;
        var bush = Assets.Load<NetworkIdentity>("Plants/Bush")!;
        // Bush inherits the NetworkIdentity from Base but not its number; copies of Bush do share
        // theirs.
        Assert.NotEqual(known, bush.HashAssetId);
        Assert.Equal(bush.HashAssetId, bush.Copy().HashAssetId);
    }
}
