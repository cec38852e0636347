using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>How far the player has to walk for a quest. Nothing is said where nobody can know.</summary>
public sealed class QuestDistance : Component
{
    private const float Between = 0.5f;

    [Authored] private UICharacterQuest quest = null!;

    private readonly QuestPlaces places = new();
    private Label text = null!;
    private float countdown;
    private int shown = -1;

    /// <summary>Where it goes on, as far as that is known.</summary>
    public Vector3? Place { get; private set; }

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
        text.Text = metres < 0 ? "" : $"{metres} M";
    }

    private int Measure()
    {
        Place = null;
        if (quest.Data is not { } entry || GameInstance.PlayingCharacterEntity is not BasePlayerCharacterEntity player || !player.Exists())
            return -1;
        Place = places.FindNearest(entry, player);
        return Place is { } place ? (int)MathF.Round(MapPlane.Along(place - player.EntityTransform.Position).Length()) : -1;
    }
}
