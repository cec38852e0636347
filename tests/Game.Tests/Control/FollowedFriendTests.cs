/*
 * Checks how far Ann follows a friend past dangerous monsters, and when she stops before them.
 * Meet puts Bob at z = 30 and a strong guard at z = 20, near the straight way to him. A test
 * decides whom the guard fights, sends her with GoAfter or MoveTo, and runs the game long enough
 * for her to arrive or give up. Her final z tells which: above 25 she has passed the camp, below
 * 20 she has stopped before it.
 */
namespace Control;

/// <summary>Somebody goes along with a friend, who has run past a camp.</summary>
public sealed class FollowedFriendTests : ControlTest
{
    /// <summary>Also if it began on the way. Somebody else whom nobody fights yet stops her then.</summary>
    [Theory]
    [InlineData(true, false, 25, 32)]
    [InlineData(false, false, 25, 32)]
    [InlineData(false, true, 2, 15)]
    public void She_comes_to_help_a_friend_who_fights(bool hasBegun, bool isOtherAhead, float nearest, float farthest)
    {
        var (bob, guard) = Meet();
        if (isOtherAhead)
        {
            // The guard goes behind Bob, so that what stands in her way at z = 20 is only the
            // other monster, which has no target. She must then end at 15 or less although her
            // friend is being fought.
            guard.Teleport(new Vector3(1, 0, 33), Quaternion.Identity, false);
            var other = Hostile(SpawnMonster(new Vector3(-1, 0, 20), 5000));
            other.Get<MonsterActivityComponent>()?.Enabled = false;
            other.Level = 9;
        }
        // The order comes before the fight in one case and after it in the other; both must bring
        // her to Bob.
        if (!hasBegun)
            Controller.GoAfter(bob);
        guard.SetTargetEntity(bob);
        Step(10); // until it's seen
        if (hasBegun)
            Controller.GoAfter(bob);
        Step(200);
        Assert.InRange(Ann.EntityTransform.Position.Z, nearest, farthest);
    }

    /// <summary>
    /// The first order ends outside the guard's sight with a single warning. The same order given
    /// again counts as her decision to go on, and brings her past him.
    /// </summary>
    [Fact]
    public void She_stops_before_who_would_kill_her_and_goes_on_if_she_is_sent_again()
    {
        var (bob, guard) = Meet();
        var told = new List<string>();
        ClientGenericActions.onClientReceiveFormattedGameMessage += Hear;
        Controller.GoAfter(bob);
        Step(200);
        var stop = Ann.EntityTransform.Position.Z;
        Assert.InRange(stop, 2, 20 - guard.CharacterDatabase.VisualRange);
        // Only messages with this beginning are counted, and before the second order, so exactly
        // one belongs to the first walk.
        Assert.Single(told, words => words.StartsWith("You stop:", StringComparison.Ordinal));
        Controller.GoAfter(bob);
        Step(200);
        // The event is static and outlives the test, so the handler must be taken off again.
        ClientGenericActions.onClientReceiveFormattedGameMessage -= Hear;
        Assert.InRange(Ann.EntityTransform.Position.Z, 25, 32);

        void Hear(UIFormatKeys key, string[] words) => told.Add(words[0]);
    }

    /// <summary>Also if she was sent to the place, not to him.</summary>
    [Theory]
    [InlineData(false, 0, 14)]
    [InlineData(true, 28, 32)]
    public void She_runs_on_to_several_only_if_they_fight_her_friend(bool isFriendFighting, float nearest, float farthest)
    {
        // The foes stand 1 and 2 beside her way and see 3 far, so she can't pass unseen by either.
        // They have her own level, so it is their number that stops her at 14 or before.
        var (bob, guard) = Meet();
        var other = Hostile(SpawnMonster(new Vector3(-2, 0, 20), 5000));
        other.Get<MonsterActivityComponent>()?.Enabled = false;
        foreach (var foe in new[] { guard, other })
        {
            foe.Level = Ann.Level;
            ((MonsterCharacter)foe.CharacterDatabase).visualRange = 3;
        }
        // Only one of the two fights Bob, and that is enough for her to run on.
        if (isFriendFighting)
            guard.SetTargetEntity(bob);
        Step(10);
        Controller.MoveTo(bob.EntityTransform.Position, drawPath: true);
        Step(250);
        Assert.InRange(Ann.EntityTransform.Position.Z, nearest, farthest);
    }

    [Fact]
    public void She_doesnt_walk_with_a_friend_into_what_would_kill_her()
    {
        var (bob, guard) = Meet();
        bob.Teleport(new Vector3(0, 0, 3), Quaternion.Identity, false);
        Step(5);
        Controller.GoAfter(bob);
        bob.PointClickMovement(guard.EntityTransform.Position);
        for (var i = 0; i < 200; i++)
        {
            // The guard's own activity is switched off, so the test notices Bob for him, at each
            // step in which Bob is within sight.
            if (Vector3.Distance(bob.EntityTransform.Position, guard.EntityTransform.Position) < guard.CharacterDatabase.VisualRange)
                guard.SetTargetEntity(bob);
            Step(1);
        }
        Assert.InRange(bob.EntityTransform.Position.Z, 17, 21);
        // Bob has walked right up to the guard, but she must have stayed outside the guard's
        // sight.
        Assert.InRange(Ann.EntityTransform.Position.Z, 1, 20 - guard.CharacterDatabase.VisualRange);
    }

    /// <summary>
    /// The shared party id makes the two friends. The guard neither moves nor picks a target by
    /// himself, so a test has to call SetTargetEntity for a fight to begin.
    /// </summary>
    private (PlayerCharacterEntity Friend, BaseMonsterCharacterEntity Foe) Meet()
    {
        var bob = Spawn<PlayerCharacterEntity>("Bob", new Vector3(0, 0, 30), player => (player.Id, player.DataId, player.CurrentHp) = ("bob", Class.DataId, 100));
        (Ann.PartyId, bob.PartyId) = (1, 1);
        var guard = Hostile(SpawnMonster(new Vector3(1, 0, 20), 5000));
        guard.Get<MonsterActivityComponent>()?.Enabled = false;
        guard.Level = 9;
        return (bob, guard);
    }
}
