namespace Control;

/// <summary>Somebody goes along with a friend, who has run past a camp.</summary>
public sealed class FollowedFriendTests : ControlTest
{
    [Fact]
    public void She_comes_to_help_a_friend_who_fights()
    {
        var (bob, guard) = Meet();
        guard.SetTargetEntity(bob);
        Step(10); // until it's seen
        Controller.GoAfter(bob);
        Step(200);
        Assert.InRange(Ann.EntityTransform.Position.Z, 25, 32);
    }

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
        Assert.Single(told, words => words.StartsWith("You stop:", StringComparison.Ordinal));
        Controller.GoAfter(bob);
        Step(200);
        ClientGenericActions.onClientReceiveFormattedGameMessage -= Hear;
        Assert.InRange(Ann.EntityTransform.Position.Z, 25, 32);

        void Hear(UIFormatKeys key, string[] words) => told.Add(words[0]);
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
            if (Vector3.Distance(bob.EntityTransform.Position, guard.EntityTransform.Position) < guard.CharacterDatabase.VisualRange)
                guard.SetTargetEntity(bob);
            Step(1);
        }
        Assert.InRange(bob.EntityTransform.Position.Z, 17, 21);
        Assert.InRange(Ann.EntityTransform.Position.Z, 1, 20 - guard.CharacterDatabase.VisualRange);
    }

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
