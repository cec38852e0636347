using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>How far away a member of the party is, as soon as one may lose sight of him, or that he lies dead.</summary>
public sealed class Whereabouts : Component
{
    private const float Between = 0.5f;
    private const int InSight = 15;
    private const int Unknown = -1;
    private const int Dead = -2;

    [Authored] private UISocialCharacter member = null!;

    private Label text = null!;
    private float countdown;
    private int shown = Unknown;

    protected override void OnCreated() => text = Get<Label>()!;

    protected override void OnFrame()
    {
        countdown -= Time.UnscaledDelta;
        if (countdown > 0)
            return;
        countdown = Between;
        var metres = Measure();
        if (metres == shown)
            return;
        shown = metres;
        text.Text = metres switch
        {
            Unknown => "",
            Dead => LocalizeManager.Instance.GetText("TEXT_LIES_DEAD"),
            _ => $"{metres} M",
        };
    }

    private int Measure()
    {
        if (GameInstance.PlayingCharacterEntity is not { } player || !player.Exists()
            || GameInstance.ClientCharacterHandlers?.TryGetSubscribedPlayerCharacterById(member.Data.id ?? "", out var found) != true
            || found is not BasePlayerCharacterEntity friend || !friend.Exists())
            return Unknown;
        if (friend.IsDead())
            return Dead;
        var metres = (int)MathF.Round(MapPlane.Along(friend.EntityTransform.Position - player.EntityTransform.Position).Length());
        return metres < InSight ? Unknown : metres;
    }
}
