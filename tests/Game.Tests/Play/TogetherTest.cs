/*
 * Runs the host's game in the test and lets guests join it as processes, which are told what to do
 * in text and asked by key. A test calls Host first, since Invite needs the running manager, and
 * then lets time pass through Live or Until. Both go through Step in frames of a fiftieth of a
 * second.
 */
namespace Play;

/// <summary>A host here and guests in processes of their own, all with the real game. Whoever steps the host steps them, too.</summary>
public abstract class TogetherTest : PlayTest
{
    private const double FrameTime = 1 / 50.0;
    private const double Patience = 120;

    private readonly List<GuestProcess> guests = [];
    protected Chronicle chronicle = null!;

    /// <summary>For those who are invited after it is set.</summary>
    protected Line Line { get; set; } = new(0, 0, 0, 1);

    public override void Dispose()
    {
        // Guests end before the base class clears away the host they are connected to.
        foreach (var guest in guests)
            guest.Dispose();
        base.Dispose();
    }

    protected void Host(string className = "Guardian")
    {
        // By the usual convention of sockets, port 0 lets the system choose a free one.
        GameInstance.Singleton.NetworkSetting.networkPort = 0;
        chronicle = new Chronicle(Manager);
        Manager.selectedCharacter = NewCharacter(className, "Ada");
        Manager.startType = GameStartType.Host;
        Assert.True(Manager.StartGame());
        Until(() => GameInstance.PlayingCharacterEntity.Exists(), "the host's player isn't there");
    }

    protected GuestProcess Invite(string className, string name)
    {
        var guest = new GuestProcess(Manager, Line, className, name);
        guests.Add(guest);
        Until(() => guest.Character.Exists(), $"{name} doesn't arrive");
        return guest;
    }

    protected static void Gather(Vector3 place)
    {
        foreach (var player in Scenes.FindAll<BasePlayerCharacterEntity>())
            player.Teleport(place + Vector3.UnitX, Quaternion.Identity, false);
    }

    /// <summary>
    /// Rounds up to whole frames: 0.03 seconds become 2.
    /// </summary>
    protected static void Live(double seconds) => Step((int)Math.Ceiling(seconds / FrameTime), FrameTime);

    protected void Until(Func<bool> isDone, string complaint) => Until(isDone, () => complaint);

    protected void Until(Func<bool> isDone, Func<string> complaint)
    {
        for (var passed = 0.0; !isDone(); passed += FrameTime)
        {
            Step(1, FrameTime);
            // Patience is counted in stepped time, 120 seconds or about 6000 frames. The complaint
            // is a function so that it tells the state at the end, and it is put together only on
            // failure.
            Assert.True(passed < Patience, passed < Patience ? "" : $"{complaint()}\n{string.Join('\n', guests)}");
        }
    }

    protected static void Gather(BasePlayerCharacterEntity late) =>
        late.Teleport(Hero.EntityTransform.Position + new Vector3(4, 0, 0), Quaternion.Identity, false);
}
