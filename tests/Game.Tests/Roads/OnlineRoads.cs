/*
 * Sends a character kept by servers through signing in, changing maps, killed servers and death,
 * and tells which stored values differ afterwards. The constructor registers, fills the stored
 * character and notes its values in before. Go then runs a road, looks at the store and takes the
 * result as the next base. Play enters and leaves again, and Leave ends signed in, which the next
 * Enter relies on. As with the local roads, the first line told is the count of values and any
 * other is a finding.
 */
using Engine.Net;
using Online;
using Play;
using Torvane.MMO;

namespace Roads;

/// <summary>The roads of a character that servers keep. Between them it's looked at in the store.</summary>
public sealed class OnlineRoads : OnlineTest
{
    /// <summary>
    /// Go accepts changes to this value on each road.
    /// </summary>
    private const string NumberOfTheLastSave = "character.ServerInts[1]";

    private readonly Action<string> tell;
    private Belongings before = new();

    private OnlineRoads(Action<string> tell)
    {
        this.tell = tell;
        Register();
        Change(character =>
        {
            // The full character is copied into the stored one, so it must first take over its
            // ids, or the record would no longer belong to this account.
            var full = FullCharacter.Make(character.CharacterName);
            (full.Id, full.UserId) = (character.Id, character.UserId);
            // Groups have records of their own.
            (full.PartyId, full.GuildId, full.GuildRole, full.SharedGuildExp) = (0, 0, 0, 0);
            full.CloneTo(character);
        });
        before = Look();
        tell($"{before.Count} values");
    }

    public static int Run()
    {
        Log.ToConsole = false;
        var found = 0;
        using var roads = new OnlineRoads(line =>
        {
            Console.WriteLine(line);
            found++;
        });
        roads.GoAll();
        return found == 1 ? 0 : 1;
    }

    private void GoAll()
    {
        Go("entered for the first time", () => Play(), "character.Hotkeys");
        Go("signed out and in", () => Play());
        Go("to another map server", TakePortal, "character.Current");
        Go("its map killed", () => Play(Cluster.KillMaps));
        // Both happen while she is in the world, so the servers have to go on from what was stored
        // before the kill.
        Go("all other servers killed", () => Play(() =>
        {
            Cluster.Kill();
            Cluster.Restart();
        }));
        Go("another character played", PlayAnother);
        // Done outside Go, so before still holds the old health. The next road accepts this change
        // through "character.Current".
        Change(character => character.CurrentHp = 0);
        Go("came back dead and rose", () => Play(Rise), "character.Current", "character.MountDataId");
    }

    private void Go(string road, Action go, params string[] meant)
    {
        go();
        var now = Look();
        foreach (var change in now.FindChanges(before, [NumberOfTheLastSave, .. meant]))
            tell($"{road}: {change}");
        before = now;
    }

    private Belongings Look()
    {
        Belongings found = null!;
        // Change is used only to read here. Its callback must have run before it returns, or found
        // would still be null.
        Change(character => found = new Belongings(("character", character)));
        return found;
    }

    private void Play(Action? meanwhile = null, string name = "Ada")
    {
        Enter(name);
        Live(3);
        meanwhile?.Invoke();
        Live(3);
        Leave();
    }

    // Whoever leaves stands there a little longer.
    private void Leave()
    {
        // Only the map client is stopped here; the connection is then made anew and signing in is
        // tried until it succeeds.
        Client.StopMapClient();
        Live(8);
        Connect();
        StepUntil(SignIn, "nobody can sign in");
    }

    private bool SignIn() =>
        Ask<ResponseUserLoginMessage>(callback => Client.RequestUserLogin("ada", "secret", callback)).Response.message == UITextKeys.NONE;

    private static void Live(double seconds)
    {
        var end = Time.RealNow + seconds;
        StepUntil(() => Time.RealNow > end, "time stands still");
    }

    private void TakePortal()
    {
        // Changes the stored position, so it must come before Play enters the world.
        Change(character => character.CurrentPosition = new Vec3(51, 11.6f, -18)); // beside it
        Play(() =>
        {
            var map = Hero.CurrentMapName;
            // The order to walk is given again during the wait, and only while both the character
            // and a portal are there.
            StepUntil(() => GameInstance.PlayingCharacterEntity.Exists() && Hero.CurrentMapName != map, "nobody came out of the portal", 180, () =>
            {
                if (GameInstance.PlayingCharacterEntity.Exists() && Scenes.FindAll<WarpPortalEntity>().FirstOrDefault() is { } portal)
                    Hero.PointClickMovement(portal.EntityTransform.Position);
            });
        });
    }

    private void PlayAnother()
    {
        Ask<ResponseCreateCharacterMessage>(callback => Client.RequestCreateCharacter(PlayTest.NewCharacter("Hunter", "Eve"), callback));
        Play(name: "Eve");
    }

    private static void Rise()
    {
        // Nobody is killed first: the character already entered with no health.
        GameInstance.ClientCharacterHandlers!.RequestRespawn(new(), null);
        StepUntil(() => GameInstance.PlayingCharacterEntity.Exists() && !Hero.IsDead(), "the dead don't rise");
    }
}
