using System.Diagnostics;

namespace Play;

/// <summary>A host here and guests in processes of their own, all with the real game.</summary>
public abstract class TogetherTest : PlayTest
{
    private readonly Stopwatch clock = new();
    private readonly List<GuestProcess> guests = [];
    protected Chronicle chronicle = null!;

    /// <summary>A bad one, for those who are invited after it is there.</summary>
    protected UdpRelay? line;

    public override void Dispose()
    {
        foreach (var guest in guests)
            guest.Dispose();
        line?.Dispose();
        base.Dispose();
    }

    protected void Host()
    {
        GameInstance.Singleton.NetworkSetting.networkPort = 0;
        chronicle = new Chronicle(Manager);
        Manager.selectedCharacter = NewCharacter("Guardian", "Ada");
        Manager.startType = GameStartType.Host;
        Assert.True(Manager.StartGame());
        Until(() => GameInstance.PlayingCharacterEntity.Exists(), "the host's player isn't there");
    }

    protected GuestProcess Invite(string className, string name)
    {
        var guest = new GuestProcess(line?.Port ?? Manager.Server.Port, className, name);
        guests.Add(guest);
        Until(() => guest.Character.Exists(), $"{name} doesn't arrive");
        return guest;
    }

    protected static void Gather(Vector3 place)
    {
        foreach (var player in Scenes.FindAll<BasePlayerCharacterEntity>())
            player.Teleport(place + Vector3.UnitX, Quaternion.Identity, false);
    }

    protected void Live(double seconds)
    {
        var end = Time.RealNow + seconds;
        Until(() => Time.RealNow >= end, "time stands still");
    }

    protected void Until(Func<bool> isDone, string complaint) => Until(isDone, () => complaint);

    // The other processes live in real time, so this one does, too.
    protected void Until(Func<bool> isDone, Func<string> complaint)
    {
        for (var passed = 0.0; !isDone();)
        {
            Thread.Sleep(10);
            var step = Math.Min(clock.Elapsed.TotalSeconds, 0.1);
            clock.Restart();
            Step(1, step);
            passed += step;
            Assert.True(passed < 120, passed < 120 ? "" : $"{complaint()}\n{string.Join('\n', guests)}");
        }
    }

    protected static void Gather(BasePlayerCharacterEntity late) =>
        late.Teleport(Hero.EntityTransform.Position + new Vector3(4, 0, 0), Quaternion.Identity, false);
}
