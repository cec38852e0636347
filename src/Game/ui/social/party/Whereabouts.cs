using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>How far away a member of the party is, as soon as one may lose sight of him, and whether he lies dead.</summary>
public sealed class Whereabouts : DistanceText
{
    /// <summary>In metres.</summary>
    public const int InSight = 15;

    private const int Dead = -2; // right here; further away it is less by as many metres

    private const float Faint = 0.7f;

    [Authored] private UISocialCharacter member = null!;
    [Authored] private WidgetGroup name = null!;

    protected override object? Subject => member.Data.id;

    protected override void Show(int metres, Label text)
    {
        base.Show(metres, text);
        name.Opacity = metres <= Dead ? Faint : 1;
    }

    protected override string Tell(int metres)
    {
        if (metres > Dead)
            return base.Tell(metres);
        var dead = $"<color=#ffa294>{LocalizeManager.Instance.GetText("TEXT_LIES_DEAD")}</color>";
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
