/*
 * Tests SaveFile from encoding records to surviving a crash in the middle of a write. SaveForms
 * gives a type its name, writer and reader, and the helpers Save and Members push records through
 * them. The crash tests put a throwing callback into the static SafeFile.AfterStep, which has to
 * be null again before the next write is meant to succeed. They then call ForgetOwed, so that
 * reading depends on the disk and not on writes still held in memory.
 */
using System.Numerics;
using Engine.Storage;

public class SaveFileTests : EngineTest
{
    /// <summary>
    /// A reader is handed an instance, fills it and returns it. A type without a form here, such as
    /// Version, can't be written.
    /// </summary>
    private static readonly SaveForms forms = new SaveForms().AddEngineValues().Add<Hero>("Hero", Write, Read).Add<Item>(
        "Item",
        (item, to) => to.Add("id", item.Id).Add("sockets", item.Sockets),
        (item, from) =>
        {
            item.Id = from.Get<string>("id");
            item.Sockets = from.Get<List<int>>("sockets");
            return item;
        });

    /// <summary>
    /// Worked out at each use, so it follows the data folder of the running test.
    /// </summary>
    private static string File => AppFolders.DataFile("hero.sav");

    [Fact]
    public void A_record_comes_back_whole()
    {
        // The values sit at the edges: 200 needs an unsigned byte, and a null string or list must
        // not come back as an empty one.
        var hero = new Hero
        {
            Name = "Ngọc",
            Level = -5,
            Seconds = long.MaxValue,
            Slot = 200,
            IsReady = true,
            Points = 0.1f,
            Position = new Vector3(1, -2, float.MinValue),
            Kills = { [7] = 3, [-1] = 0 },
            Items = { new Item { Id = "a", Sockets = [1, -2] }, new Item { Id = null!, Sockets = null! }, new Item { Id = "", Sockets = [] } },
        };
        Save(hero);
        Assert.True(SaveFile.TryRead<Hero>(File, forms, out var read));
        // Hero has no equality of its own, so the two are compared by the JSON of their fields.
        Assert.Equal(Json.ToJson(hero), Json.ToJson(read));
        Assert.Equal([File], SaveFile.List());
        SaveFile.Delete(File);
        Assert.False(SaveFile.TryRead<Hero>(File, forms, out read));
    }

    [Fact]
    public void Required_members_fail_and_guarded_ones_keep_their_value()
    {
        // level is missing, cash holds text, and gold is an int that Get does not widen to long.
        // GetOr gives its fallback for the missing member and for the one of the wrong type.
        var from = Members(to => to.Add("gold", 5).Add("cash", "many").Add("later", 7));
        Assert.Throws<SaveException>(() => from.Get<int>("level"));
        Assert.Throws<SaveException>(() => from.Get<int>("cash"));
        Assert.Throws<SaveException>(() => from.Get<long>("gold"));
        Assert.Equal((3, 4), (from.GetOr("level", 3), from.GetOr("cash", 4)));
        var (gold, cash, later) = (0, 0, 0);
        // Guard swallows the failure at cash, but the rest of the action is lost with it: gold is
        // already 5, cash stays 0, and later stays 0 although the record holds 7.
        from.Guard(() =>
        {
            gold = from.Get<int>("gold");
            cash = from.Get<int>("cash");
            later = from.Get<int>("later");
        });
        Assert.Equal((5, 0, 0), (gold, cash, later));
    }

    [Fact]
    public void Lists_have_a_member_for_each_entry()
    {
        Item[] items = [new() { Id = "a" }, new() { Id = "b" }];
        // AddList writes items_Count and then items_[0], items_[1]; GetList reads that layout and
        // the one of AddWholeList. "cut" promises two entries but has one, which must fail,
        // whereas a list with no members at all reads as empty.
        var from = Members(to => to.AddList("items", items).AddWholeList("old", items).Add("cut_Count", 2).Add("cut_[0]", items[0]));
        Assert.Equal((2, "b"), (from.Get<int>("items_Count"), from.Get<Item>("items_[1]").Id));
        Assert.Equal(["a", "b"], from.GetList<Item>("items").Select(item => item.Id));
        Assert.Equal(["a", "b"], from.GetList<Item>("old").Select(item => item.Id));
        Assert.Empty(from.GetList<Item>("none"));
        Assert.Throws<SaveException>(() => from.GetList<Item>("cut"));
    }

    [Fact]
    public void A_file_never_chooses_the_type()
    {
        Save(new Item { Id = "a" });
        // The file holds an Item, so asking for a Hero fails instead of yielding whatever type the
        // file names.
        Assert.Throws<SaveException>(() => SaveFile.TryRead<Hero>(File, forms, out _));
        Assert.Throws<InvalidOperationException>(() => Save(new Version(1, 2)));
    }

    [Theory]
    [InlineData("")]
    [InlineData("not a save file, but long enough to hold all that one needs at least")]
    [InlineData("half")]
    [InlineData("one bit")]
    public void An_unreadable_file_is_kept(string damage)
    {
        Save(new Hero { Name = "old" });
        var bytes = System.IO.File.ReadAllBytes(File);
        // The flip happens before the damage is chosen, so "half" starts from the flipped bytes
        // too, while the plain texts replace them altogether.
        bytes[20] ^= 1;
        System.IO.File.WriteAllBytes(File, damage switch
        {
            "half" => bytes[..(bytes.Length / 2)],
            "one bit" => bytes,
            _ => System.Text.Encoding.UTF8.GetBytes(damage),
        });
        // Taken after the damage: reading must leave these bytes alone, and the next Save must
        // move them unchanged to the file ending in .unreadable1.
        var before = System.IO.File.ReadAllBytes(File);

        Assert.Throws<SaveException>(() => SaveFile.TryRead<Hero>(File, forms, out _));
        Assert.Equal(before, System.IO.File.ReadAllBytes(File));
        Save(new Hero { Name = "new" });
        Assert.True(SaveFile.TryRead<Hero>(File, forms, out var hero));
        Assert.Equal("new", hero.Name);
        Assert.Equal(before, System.IO.File.ReadAllBytes(File + ".unreadable1"));
        // The copy set aside is not listed as a save file.
        Assert.Equal([File], SaveFile.List());
    }

    [Theory]
    [InlineData("created", "old")]
    [InlineData("half written", "old")]
    [InlineData("written", "old")]
    [InlineData("on disk", "old")]
    [InlineData("swapped", "new")]
    public void A_crash_leaves_the_old_or_the_new_file(string step, string name)
    {
        Save(new Hero { Name = "old" });
        // Throws right after the named step. The swap is the turning point: a stop before it
        // leaves "old", a stop after it "new".
        SafeFile.AfterStep = reached =>
        {
            if (reached == step)
                throw new IOException("no power");
        };
        try
        {
            Assert.Throws<IOException>(() => Save(new Hero { Name = "new" }));
        }
        finally
        {
            SafeFile.AfterStep = null;
        }
        // A real crash would lose the writes still waiting in memory, so they are dropped before
        // reading.
        SaveFile.ForgetOwed();
        Assert.True(SaveFile.TryRead<Hero>(File, forms, out var hero));
        Assert.Equal(name, hero.Name);
        Assert.Equal([File], SaveFile.List());
        // What the broken write left behind must not hinder the next one.
        Save(new Hero { Name = "newest" });
        Assert.True(SaveFile.TryRead<Hero>(File, forms, out hero));
        Assert.Equal("newest", hero.Name);
    }

    [Fact]
    public void Files_written_together_change_as_one_however_far_a_crash_lets_them_come()
    {
        var other = AppFolders.DataFile("hero_storage.sav");
        var isNew = false;
        // Round n fails at step n. The loop goes on until a round has ended with "new" and at
        // least eleven rounds have run; since each must throw, the joint write has to take at
        // least eleven steps.
        for (var steps = 1; !isNew || steps < 12; steps++)
        {
            SaveTogether("old");
            var left = steps;
            // After a crash nothing more is written, whatever is still in the queue.
            SafeFile.AfterStep = _ =>
            {
                // With steps at 3, left falls to 2, then 1, then 0, where it throws; calls after
                // that throw as well.
                if (--left <= 0)
                    throw new IOException("no power");
            };
            Assert.ThrowsAny<IOException>(() => SaveTogether("new"));
            SafeFile.AfterStep = null;
            SaveFile.ForgetOwed();
            Assert.Equal(2, SaveFile.List().Length);
            Assert.True(SaveFile.TryRead<Hero>(File, forms, out var hero));
            Assert.True(SaveFile.TryRead<Hero>(other, forms, out var storage));
            // One old and one new file would be a torn write.
            Assert.Equal(hero.Name, storage.Name);
            // Once a crash at some step leaves the new pair, a later crash must not bring back the
            // old one.
            Assert.False(isNew && hero.Name == "old");
            isNew = hero.Name == "new";
        }
        // Apart from files with NewEnding, the many crashes leave just the two saves in the
        // folder.
        Assert.Equal(2, Directory.GetFiles(AppFolders.Data).Count(file => !file.EndsWith(SafeFile.NewEnding)));

        // The writes made inside the action are joined into one task. GetResult rethrows the
        // exception itself, not an AggregateException, which the check for IOException needs.
        void SaveTogether(string name) => SaveFile.WriteTogether(() =>
        {
            SaveFile.Write(File, new Hero { Name = name }, forms);
            SaveFile.Write(other, new Hero { Name = name }, forms);
        }).GetAwaiter().GetResult();
    }

    [Fact]
    public void What_a_full_disk_does_not_take_is_read_all_the_same_and_written_once_there_is_room()
    {
        var chest = AppFolders.DataFile("chest.sav");
        Save(new Hero { Name = "old" });
        SafeFile.AfterStep = _ => throw new IOException("the disk is full");
        try
        {
            Assert.ThrowsAny<IOException>(() => SaveFile.WriteTogether(() =>
            {
                SaveFile.Write(File, new Hero { Name = "new" }, forms);
                SaveFile.Write(chest, new Hero { Name = "bread" }, forms);
            }).GetAwaiter().GetResult());
            // Nothing has reached its place on disk, so this read is answered from the writes
            // still owed.
            Assert.True(SaveFile.TryRead<Hero>(File, forms, out var hero));
            Assert.Equal("new", hero.Name);
            Assert.Equal(2, SaveFile.List().Length);
        }
        finally
        {
            SafeFile.AfterStep = null;
        }
        // Saving one file also brings the owed chest to disk; forgetting the debt afterwards
        // proves that the chest is read from there.
        Save(new Hero { Name = "newest" });
        SaveFile.ForgetOwed();
        Assert.True(SaveFile.TryRead<Hero>(chest, forms, out var kept));
        Assert.Equal("bread", kept.Name);
    }

    [Fact]
    public async Task If_one_of_several_cant_be_taken_none_is_written()
    {
        // The first write is fine and the second has no form; the failure must take the first one
        // down too.
        var write = () =>
        {
            SaveFile.Write(File, new Hero(), forms);
            SaveFile.Write(File, new Version(1, 2), forms);
        };
        await Assert.ThrowsAsync<InvalidOperationException>(() => SaveFile.WriteTogether(write));
        Assert.Empty(SaveFile.List());
    }

    [Theory]
    [InlineData("V1StGXR8_Z5jdHi6B-myT_world_Map00.sav", true)]
    [InlineData("../secret.sav", false)]
    [InlineData("..", false)]
    [InlineData("a/b.sav", false)]
    [InlineData("a\\b.sav", false)]
    [InlineData("c:x", false)]
    [InlineData("", false)]
    [InlineData("a\0.sav", false)]
    public void File_names_stay_in_the_folder(string name, bool isFine)
    {
        if (isFine)
            Assert.Equal(Path.Combine(AppFolders.Data, name), AppFolders.DataFile(name));
        else
            Assert.Throws<ArgumentException>(() => AppFolders.DataFile(name));
    }

    private static void Save<T>(T record) => SaveFile.Write(File, record, forms).GetAwaiter().GetResult();

    /// <summary>
    /// Encodes an empty Hero whose writer is the given action, and lets the Hero reader carry the
    /// SaveReader out, so that a test can question the members directly.
    /// </summary>
    private static SaveReader Members(Action<SaveWriter> write)
    {
        SaveReader? members = null;
        var both = new SaveForms().Add<Hero>("Hero", (_, to) => write(to), (hero, from) =>
        {
            members = from;
            return hero;
        }).Add<Item>("Item", (item, to) => to.Add("id", item.Id), (item, from) =>
        {
            item.Id = from.Get<string>("id");
            return item;
        });
        SaveEncoding.Decode<Hero>(SaveEncoding.Encode(new Hero(), both), both);
        return members!;
    }

    private static void Write(Hero hero, SaveWriter to) => to
        .Add("name", hero.Name).Add("level", hero.Level).Add("seconds", hero.Seconds).Add("slot", hero.Slot)
        .Add("isReady", hero.IsReady).Add("points", hero.Points).Add("position", hero.Position).Add("kills", hero.Kills)
        .AddList("items", hero.Items);

    /// <summary>
    /// Names and type arguments must match those in Write: reading seconds as int or slot as int
    /// would ask for another type than was stored.
    /// </summary>
    private static Hero Read(Hero hero, SaveReader from)
    {
        hero.Name = from.Get<string>("name");
        hero.Level = from.Get<int>("level");
        hero.Seconds = from.Get<long>("seconds");
        hero.Slot = from.Get<byte>("slot");
        hero.IsReady = from.Get<bool>("isReady");
        hero.Points = from.Get<float>("points");
        hero.Position = from.Get<Vector3>("position");
        hero.Kills = from.Get<Dictionary<int, int>>("kills");
        hero.Items = from.GetList<Item>("items");
        return hero;
    }

    private sealed class Hero
    {
        public string Name = "";
        public int Level;
        public long Seconds;
        public byte Slot;
        public bool IsReady;
        public float Points;
        public Vector3 Position;
        public Dictionary<int, int> Kills = [];
        public List<Item> Items = [];
    }

    private sealed class Item
    {
        public string Id = "";
        public List<int> Sockets = [];
    }
}
