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
        var errands = new Errands(() => guest.Character!, Talk);
        errands.HelpEverybody();
        for (var i = 0; i < 4; i++)
        {
            var before = guest.Character;
            Scenes.FindAll<WarpPortalEntity>().First(portal => portal.warpToMapInfo.Exists()).EnterWarp(Hero);
            Until(() => guest.Character.Exists() && guest.Character != before && GameInstance.PlayingCharacterEntity.Exists(), "he doesn't follow");
            Live(1);
            errands.HelpEverybody();
        }
        Assert.Empty(errands.FindUndone());
        Until(() => !errands.FindUndone().Any() && guest["quests"]?.Split(" done").Length == guest.Character!.Quests.Count + 1, () =>
            $"his own device knows of {guest["quests"]}");
        Assert.Equal("0", guest["errors"]);

        void Talk(NpcEntity person, byte[] answers)
        {
            var known = Tell();
            Live(0.1); // he has to hear where he is
            guest.Tell($"discuss {person.ObjectId} {string.Join(' ', answers)}");
            Until(() => Tell() != known, () => $"{person.Title} doesn't listen to {string.Join(' ', answers)}; he has {known}");
        }

        string Tell() => string.Join(' ', guest.Character!.Quests.Select(quest => $"{quest.GetQuest()?.Id} {quest.isComplete}"));
    }
}
