using Torvane;

namespace Brevant;

/// <summary>How far away a member of the party is, as soon as one may lose sight of him, or that he lies dead.</summary>
public sealed class Whereabouts : DistanceText
{
    private const int InSight = 15;
    private const int Dead = -2;

    [Authored] private UISocialCharacter member = null!;

    protected override string Tell(int metres) => metres == Dead ? LocalizeManager.Instance.GetText("TEXT_LIES_DEAD") : base.Tell(metres);

    protected override int Measure()
    {
        if (GameInstance.PlayingCharacterEntity is not { } player || !player.Exists()
            || GameInstance.ClientCharacterHandlers?.TryGetSubscribedPlayerCharacterById(member.Data.id ?? "", out var found) != true
            || found is not BasePlayerCharacterEntity friend || !friend.Exists())
            return Unknown;
        if (friend.IsDead())
            return Dead;
        var metres = MetresBetween(friend.EntityTransform.Position, player.EntityTransform.Position);
        return metres < InSight ? Unknown : metres;
    }
}
