/*
 * Plays errands with a guest in a process of his own and checks them both on the host and on the
 * guest's device. One test lets Errands talk for him through text commands, land after land; the
 * other sends him after a foe and measures on the host how far he was led.
 */
namespace Play;

/// <summary>Whatever people give a host to do they also give to his guests.</summary>
public sealed class TogetherErrandTests : TogetherTest
{
    [Fact]
    public void AGuestCanHelpEverybody()
    {
        Host();
        var guest = Invite("Hunter", "Bob");
        guest.Character!.Level = 30;
        // Takes the character through a function, because each warp gives the guest a new one.
        var errands = new Errands(() => guest.Character!, Talk);
        errands.HelpEverybody();
        for (var i = 0; i < 4; i++)
        {
            // The old character is the mark to wait by: the guest has followed once another one
            // stands in its place.
            var before = guest.Character;
            Scenes.FindAll<WarpPortalEntity>().First(portal => portal.warpToMapInfo.Exists()).EnterWarp(Hero);
            Until(() => guest.Character.Exists() && guest.Character != before && GameInstance.PlayingCharacterEntity.Exists(), "he doesn't follow");
            Live(1);
            errands.HelpEverybody();
        }
        Assert.Empty(errands.FindUndone());
        // Cutting at " done" gives one piece more than there are finished quests: three finished
        // ones give four pieces.
        Until(() => !errands.FindUndone().Any() && guest["quests"]?.Split(" done").Length == guest.Character!.Quests.Count + 1, () =>
            $"his own device knows of {guest["quests"]}");
        Assert.Equal("0", guest["errors"]);

        void Talk(NpcEntity person, byte[] answers)
        {
            // The state before the answer has to be kept first, as a change in it is the sign that
            // the answer has arrived and counted.
            var known = Tell();
            Live(0.1); // he has to hear where he is
            guest.Tell($"discuss {person.ObjectId} {string.Join(' ', answers)}");
            Until(() => Tell() != known, () => $"{person.Title} doesn't listen to {string.Join(' ', answers)}; he has {known}");
        }

        string Tell() => string.Join(' ', guest.Character!.Quests.Select(quest => $"{quest.GetQuest()?.Id} {quest.isComplete}"));
    }

    /// <summary>From a few steps away he doesn't see any more that nobody is there.</summary>
    [Fact]
    public void AGuestWhoseFoeIsDeadIsLedToTheNextWithoutTurningRound()
    {
        Host();
        var bob = Invite("Hunter", "Bob");
        var start = Errand.FindGround(new Vector3(133, 0, 92));
        bob.Character!.Teleport(start, Quaternion.Identity, true);
        bob.Character.Quests.Add(new() { dataId = BaseGameData.MakeDataId("StrayForRhea") });
        var home = Scenes.FindAll<MonsterSpawnArea>().Single(area => area.GameObject.Name == "Stray").Transform.Position;
        // With the strays within 30 m of their home dead, the guest has to be led to some other
        // place.
        foreach (var stray in Scenes.FindAll<BaseMonsterCharacterEntity>().Where(beast => Vector3.Distance(beast.EntityTransform.Position, home) < 30))
            stray.CurrentHp = 0;
        Live(3);
        bob.Tell("seek StrayForRhea");
        Live(8);
        // Less than 20 m would mean that he stayed or turned round.
        Assert.InRange(MapPlane.Along(bob.Character.EntityTransform.Position - start).Length(), 20, 100);

        // But nobody is led home because a friend was there first.
        bob.Character.OnKillMonster(Scenes.FindAll<BaseMonsterCharacterEntity>().First(beast => beast.DataId == BaseGameData.MakeDataId("Wolf_MonsterCharacter")));
        var place = bob.Character.EntityTransform.Position;
        Live(6);
        // The wolf's death is counted for him from afar; he may drift up to 8 m, but not set out
        // for home.
        Assert.InRange(MapPlane.Along(bob.Character.EntityTransform.Position - place).Length(), 0, 8);
    }
}
