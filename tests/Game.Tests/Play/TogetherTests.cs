using System.Diagnostics;

namespace Play;

/// <summary>A host here and guests in processes of their own, all with the real game.</summary>
public sealed class TogetherTests : PlayTest
{
    private readonly Stopwatch clock = new();
    private readonly List<GuestProcess> guests = [];
    private Chronicle chronicle = null!;
    private UdpRelay? line;

    public override void Dispose()
    {
        foreach (var guest in guests)
            guest.Dispose();
        line?.Dispose();
        base.Dispose();
    }

    [Theory]
    [InlineData("Guardian")]
    [InlineData("Hunter")]
    public void AGuestJoinsWalksAndFights(string className)
    {
        Host();
        var guest = Invite(className, "Bob");
        Until(() => guest["Ada"] is not null, "the guest doesn't see the host's player");

        var start = guest.Character!.EntityTransform.Position;
        guest.Tell("walk");
        Until(() => Vector3.Distance(start, guest.Character!.EntityTransform.Position) > 3, "the guest doesn't walk");

        Gather(FindMonster(strong: false));
        guest.Tell("fight");
        Until(() => guest["kills"] != "0", "the guest kills nothing");
    }

    [Fact]
    public void OverABadLineAllSeeTheSameFight()
    {
        Host();
        line = new UdpRelay(Manager.Server.Port, 0.05, 0.1, 0.02, 7);
        var attacker = Invite("Guardian", "Bob");
        var onlooker = Invite("Hunter", "Cyd");
        Until(() => attacker["Cyd"] is not null && onlooker["Bob"] is not null, "the guests don't see each other");
        Hero.IsImmune = onlooker.Character!.IsImmune = true;
        attacker.Character!.Exp = attacker.Character.GetNextLevelExp() - 1;
        Gather(FindMonster(strong: false));
        attacker.Tell("fight");
        Until(() => attacker["kills"] != "0", "the attacker kills nothing");
        Assert.Equal(2, attacker.Character.Level);

        attacker.Tell("rest");
        Gather(FindMonster(strong: true));
        attacker.Character.CurrentHp = 1;
        Until(() => attacker.Character.IsDead(), "nobody kills him");
        attacker.Tell("respawn");
        Until(() => !attacker.Character.IsDead(), "he doesn't come back to life");
        Gather(attacker.Character.EntityTransform.Position);
        Until(() => Agree(attacker) && Agree(onlooker), () => Compare(attacker, onlooker));
        Assert.NotEqual(0, chronicle.BlowsOf("Bob"));
        Assert.Equal($"{chronicle.BlowsOf("Bob")}", onlooker["Bob's blows"]);
    }

    [Fact]
    public void GuestsComeAndGo()
    {
        Host();
        var staying = Invite("Guardian", "Bob");
        var leaving = Invite("Hunter", "Cyd");

        // What a guest finds he can wear, and the others see it.
        Gather(Hero.EntityTransform.Position);
        var gloves = GameInstance.Items.Values.Single(item => item.Id == "Gloves").DataId;
        ItemDropEntity.Drop(leaving.Character, RewardGivenType.PlayerDrop, CharacterItem.Create(gloves), []);
        leaving.Tell("pick up");
        Until(() => leaving.Character!.NonEquipItems.Any(item => item.dataId == gloves), "he doesn't get what lies before him");
        leaving.Tell("wear");
        Until(() => staying["Cyd"]?.Contains("Gloves") == true, "the other guest doesn't see what he wears");

        leaving.Tell("leave");
        Until(() => staying["Cyd"] is null && !leaving.Character.Exists(), "who left is still there");
        leaving.Tell("join");
        Until(() => staying["Cyd"]?.Contains("Gloves") == true && leaving["Bob"] is not null, "who comes back isn't what he was");

        leaving.Kill();
        Until(() => staying["Cyd"] is null && !leaving.Character.Exists(), "whose program has ended is still there");
        Assert.NotNull(staying["Ada"]);

        Manager.StopHost();
        Until(() => staying["screen"] == "BrevantHome with a dialog", () => $"the guest sees {staying["screen"]}");
        Assert.Equal("0", staying["errors"]);
    }

    private static Vector3 FindMonster(bool strong) =>
        Scenes.FindAll<BaseMonsterCharacterEntity>().Where(monster => !monster.IsDead()).MinBy(monster => strong ? -monster.Level : monster.Level)!.EntityTransform.Position;

    private void Host()
    {
        GameInstance.Singleton.NetworkSetting.networkPort = 0;
        chronicle = new Chronicle(Manager);
        Manager.selectedCharacter = NewCharacter("Guardian", "Ada");
        Manager.startType = GameStartType.Host;
        Assert.True(Manager.StartGame());
        Until(() => GameInstance.PlayingCharacterEntity.Exists(), "the host's player isn't there");
    }

    private GuestProcess Invite(string className, string name)
    {
        var guest = new GuestProcess(line?.Port ?? Manager.Server.Port, className, name);
        guests.Add(guest);
        Until(() => guest.Character.Exists(), $"{name} doesn't arrive");
        return guest;
    }

    private void Gather(Vector3 place)
    {
        foreach (var player in Scenes.FindAll<BasePlayerCharacterEntity>())
            player.Teleport(place + Vector3.UnitX, Quaternion.Identity, false);
    }

    // Guests don't see what is far away, but all players are here.
    private bool Agree(GuestProcess other) =>
        chronicle.Tell().All(state => other[state.Key] == state.Value || other[state.Key] is null && !state.Value.Contains("wears"));

    private string Compare(params GuestProcess[] others) =>
        string.Join("\n", chronicle.Tell().Select(state => $"{state.Key}: {string.Join(" / ", others.Select(other => other[state.Key]).Prepend(state.Value))}"));

    private void Until(Func<bool> isDone, string complaint) => Until(isDone, () => complaint);

    // The other processes live in real time, so this one does, too.
    private void Until(Func<bool> isDone, Func<string> complaint)
    {
        for (var passed = 0.0; !isDone();)
        {
            Thread.Sleep(10);
            var step = Math.Min(clock.Elapsed.TotalSeconds, 0.1);
            clock.Restart();
            Step(1, step);
            passed += step;
            Assert.True(passed < 30, passed < 30 ? "" : complaint());
        }
    }
}
