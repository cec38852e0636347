using Torvane;

namespace Brevant;

/// <summary>How far away a member of the party is, as soon as one may lose sight of him, and whether he lies dead.</summary>
public sealed class Whereabouts : DistanceText
{
    private const int InSight = 15;
    private const int Dead = -2; // right here; further away it is less by as many metres

    [Authored] private UISocialCharacter member = null!;

    protected override string Tell(int metres)
    {
        if (metres > Dead)
            return base.Tell(metres);
        var dead = LocalizeManager.Instance.GetText("TEXT_LIES_DEAD");
        return metres == Dead ? dead : $"{dead} {base.Tell(Dead - metres)}";
    }

    protected override int Measure()
    {
        if (GameInstance.PlayingCharacterEntity is not { } player || !player.Exists()
            || GameInstance.ClientCharacterHandlers?.TryGetSubscribedPlayerCharacterById(member.Data.id ?? "", out var found) != true
            || found is not BasePlayerCharacterEntity friend || !friend.Exists())
            return Unknown;
        var metres = MetresBetween(friend.EntityTransform.Position, player.EntityTransform.Position);
        if (friend.IsDead())
            return metres < InSight ? Dead : Dead - metres;
        return metres < InSight ? Unknown : metres;
    }
}
