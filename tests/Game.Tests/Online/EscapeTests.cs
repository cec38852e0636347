/*
 * Speaks to the central server's side directly, once with a request to despawn a user and once as
 * a second map server, and checks when characters and connections vanish from this map.
 */
using Torvane.MMO;

namespace Online;

/// <summary>What a token gets somebody out of, or into, who goes past the central server.</summary>
public sealed class EscapeTests : MapServerTest
{
    [Fact]
    public void NobodySignsInToLeaveAFight()
    {
        var (ada, bob) = (Enter("Ada"), Enter("Bob"));
        Map.playerCharacterDespawnMillisecondsDelay = 3000;
        ada.Character!.ApplyDamage(HitBoxPosition.None, default, bob.Character!.GetInfo(), GiveDamage(5), null, null, 0, 1);
        // The delay is 3000 ms, so Ada, who was hit, has to stand there for about three seconds.
        // Bob only struck, and goes sooner.
        Assert.InRange(TimeToLeave(ada), 2.5, 8);
        Assert.False(ada.IsConnected);
        Assert.InRange(TimeToLeave(bob), 0, 2.5);

        double TimeToLeave(LightPlayer player)
        {
            var began = Time.UnscaledNow;
            Assert.True(Run(Central.ClusterServer.ConfirmDespawnUser(player.UserId)));
            Assert.Null(player.Character);
            return Time.UnscaledNow - began;
        }

        static Dictionary<DamageElement, MinMaxFloat> GiveDamage(float amount) =>
            new() { [GameInstance.Singleton.DefaultDamageElement] = new() { min = amount, max = amount } };
    }

    [Fact]
    public void AnAccountPlaysOneCharacterAtATime()
    {
        var ada = Enter("Ada");
        var other = TestServer.Start(Central, CentralServerPeerType.MapServer, "default", "Elsewhere");
        Until(() => other.Answer is not null, "the other server isn't accepted");
        other.Tell(UpdateUserCharacterMessage.UpdateType.Add, ada.UserId, "sister");
        Until(() => ada.Character is null && !ada.IsConnected, "she plays both");
        // Dropping Ada here must not wipe out the account's entry, because her sister is now
        // playing on the other map.
        Assert.True(Central.MapContainsUser(ada.UserId));
    }
}
