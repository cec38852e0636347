/*
 * Saves characters, buildings and summon buffs to disk and reads them back, also after broken
 * saves, killed processes, damage and in an older form. The tests write through RecordTest.Save
 * and read with Load for one character or LoadAllPersistentCharacterData for all of them. The
 * character's id, hero, is also the file's name, so File and Load must agree on it.
 * SafeFile.AfterStep is a static hook that must be cleared after use.
 */
using System.Diagnostics;
using Engine.Storage;

namespace Records;

public class SavingTests : RecordTest
{
    private readonly PlayerCharacterData character = new() { Id = "hero" };

    /// <summary>
    /// Hides System.IO.File within the class, which is why that one is written out below.
    /// </summary>
    private static string File => AppFolders.DataFile("hero.sav");

    [Fact]
    public void A_character_comes_back_from_its_file()
    {
        Fill(character);
        character.UserId = "user";
        Save(() => character.SavePersistentCharacterData());
        var loaded = Assert.Single(PlayerCharacterDataExtensions.LoadAllPersistentCharacterData());
        Assert.InRange(loaded.LastUpdate, Time.UnixSeconds - 5, Time.UnixSeconds);

        // These belong to the user and the server, or are new each time.
        (character.UserId, character.PartyId, character.GuildId, character.GuildRole, character.SharedGuildExp, character.UnmuteTime) = ("", 0, 0, 0, 0, 0);
        (character.LastUpdate, character.Summons[0].id, character.Summons[0].objectId) = (loaded.LastUpdate, "", 0);
        // Saving stamps LastUpdate, so the loaded stamp is taken over before comparing. The other
        // members set back above must load with their defaults, whatever Fill gave them.
        Assert.Equal(Json.ToDatabaseJson(character), Json.ToDatabaseJson(loaded));
    }

    [Theory]
    [InlineData("created", 1)]
    [InlineData("half written", 1)]
    [InlineData("written", 1)]
    [InlineData("on disk", 1)]
    [InlineData("swapped", 2)]
    public void A_save_that_breaks_off_loses_nobody(string step, int gold)
    {
        character.Gold = 1;
        Save(() => character.SavePersistentCharacterData());
        Assert.Equal(1, Load().Gold);
        // The first save was whole. This one breaks off after the named step, and until the swap
        // the old file with 1 gold must still be the one that's read.
        SafeFile.AfterStep = reached =>
        {
            if (reached == step)
                throw new IOException("no power");
        };
        try
        {
            character.Gold = 2;
            Save(() => character.SavePersistentCharacterData());
            SaveFile.ForgetOwed();
            Assert.Equal(gold, Load().Gold);
        }
        finally
        {
            SafeFile.AfterStep = null;
        }
        // What the broken save left behind mustn't load as a second character.
        Assert.Equal(gold, Assert.Single(PlayerCharacterDataExtensions.LoadAllPersistentCharacterData()).Gold);
    }

    [Fact]
    public void A_killed_process_loses_nobody()
    {
        for (var i = 0; i < 5; i++)
        {
            var before = System.IO.File.GetLastWriteTimeUtc(File);
            using var saver = Process.Start("dotnet", [typeof(EndlessSaver).Assembly.Location, "save", AppFolders.Data]);
            // For a missing file the write time is a fixed old date and not an error, so the first
            // round works too. A change shows that the new process is really saving; HasExited
            // keeps the loop from running for ever.
            while (System.IO.File.GetLastWriteTimeUtc(File) == before && !saver.HasExited)
                Thread.Sleep(1);
            // Kills after 0, 7, 14, 21 and 28 ms, to hit different moments of a save.
            Thread.Sleep(7 * i);
            Assert.False(saver.HasExited);
            saver.Kill();
            // Kill doesn't wait, and the process must be gone before its file is read.
            saver.WaitForExit();
            Assert.True(Load().Gold > 0);
        }
    }

    [Fact]
    public void One_that_can_not_be_read_is_kept_while_the_others_load()
    {
        Save(() => character.SavePersistentCharacterData());
        Save(() => new PlayerCharacterData { Id = "other" }.SavePersistentCharacterData());
        // These two saves share the name hero but hold no characters, and loading all characters
        // must pass them over.
        Save(() => new SummonBuffsSaveData().SavePersistentData("hero"));
        Save(() => new WorldSaveData().SavePersistentData("hero", "Map01"));
        Load();
        System.IO.File.WriteAllText(File, "damaged");
        Assert.Equal("other", Assert.Single(PlayerCharacterDataExtensions.LoadAllPersistentCharacterData()).Id);
        Assert.Throws<SaveException>(Load);
        // A new save goes through, and the damaged content is still there under another name.
        Save(() => character.SavePersistentCharacterData());
        Assert.Equal("hero", Load().Id);
        Assert.Equal("damaged", System.IO.File.ReadAllText(File + ".unreadable1"));
    }

    [Fact]
    public void Without_an_id_there_is_no_file()
    {
        Save(() => new PlayerCharacterData().SavePersistentCharacterData());
        Save(() => character.SavePersistentCharacterData());
        // An empty id deletes nothing, while one that would lead out of the folder throws.
        PlayerCharacterDataExtensions.DeletePersistentCharacterData("");
        Assert.Equal([File], SaveFile.List());
        character.DeletePersistentCharacterData();
        Assert.Empty(SaveFile.List());
        Assert.Throws<ArgumentException>(() => PlayerCharacterDataExtensions.DeletePersistentCharacterData("../hero"));
    }

    [Fact]
    public void Files_from_before_a_member_was_added_can_be_read()
    {
        var today = new SaveForms().AddEngineValues().AddAllCharacterRelatesDataSurrogate();
        // The file is written by WriteOld but read with today's forms: UserCash isn't in it and
        // comes out 0, and the single equipWeapons becomes the one entry of SelectableWeaponSets.
        var before = new SaveForms().AddEngineValues().AddEntries().Add<PlayerCharacterData>("PlayerCharacterData", WriteOld, (data, _) => data);
        SaveFile.Write(File, character, before);
        Assert.True(SaveFile.TryRead<PlayerCharacterData>(File, today, out var loaded));
        Assert.Equal((7, 0, 3), (loaded.UserGold, loaded.UserCash, loaded.Skills[0].level));
        Assert.Equal(Sword.DataId, Assert.Single(loaded.SelectableWeaponSets).rightHand.dataId);

        void WriteOld(PlayerCharacterData data, SaveWriter to)
        {
            foreach (var text in new[] { "id", "characterName", "currentMapName", "respawnMapName" })
                to.Add(text, "");
            foreach (var number in new[] { "dataId", "entityId", "level", "exp", "currentHp",
                "currentMp", "currentStamina", "currentFood", "currentWater", "gold" })
                to.Add(number, 1);
            to.Add("statPoint", 0f).Add("skillPoint", 0f).Add("currentPosition", Vector3.Zero).Add("respawnPosition", Vector3.Zero).Add("lastUpdate", 1L);
            to.Add("userGold", 7).AddWholeList("skills", [CharacterSkill.Create(Roar, 3)]);
            to.Add("equipWeapons", new EquipWeapons { rightHand = CharacterItem.Create(Sword) });
        }
    }

    [Fact]
    public void A_building_stands_as_it_stood()
    {
        var world =
            new WorldSaveData
            {
                buildings = { new() { Id = "b", Position = new Vec3(1, 2, 3),
                Rotation = new Vec3(0, -90, 0), LockPassword = "1234", IsLocked = true } }
            };
        Save(() => world.SavePersistentData("hero", "Map01"));
        // The building put in beforehand must go when Map02, which has no file, is loaded;
        // otherwise old entries would mix with loaded ones.
        var loaded = new WorldSaveData { buildings = { new() } };
        loaded.LoadPersistentData("hero", "Map02");
        Assert.Empty(loaded.buildings);
        loaded.LoadPersistentData("hero", "Map01");
        var building = Assert.Single(loaded.buildings);
        Assert.Equal(("b", "1234", new Vec3(1, 2, 3)), (building.Id, building.LockPassword, building.Position));
        // -90 and 270 degrees are the same turn; the tolerance allows for rounding.
        Assert.Equal(270, building.Rotation.y, 0.001);
    }

    [Fact]
    public void Buffs_of_summons_have_a_file_of_their_own()
    {
        Save(() => new SummonBuffsSaveData { summonBuffs = { new() { id = "", dataId = 4, buffRemainsDuration = 2.5f } } }.SavePersistentData("hero"));
        var loaded = new SummonBuffsSaveData();
        loaded.LoadPersistentData("hero");
        // The var pattern always matches and serves to name the single entry for the rest of the
        // tuple.
        Assert.Equal(("", 4, 2.5f), (Assert.Single(loaded.summonBuffs) is var buff ? buff.id : null, buff.dataId, buff.buffRemainsDuration));
        loaded.LoadPersistentData("nobody");
        Assert.Empty(loaded.summonBuffs);
    }

    private static PlayerCharacterData Load() => new PlayerCharacterData().LoadPersistentCharacterDataById("hero");
}
