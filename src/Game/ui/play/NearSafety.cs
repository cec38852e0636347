using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>Tells a duellist how near the safe area is in which he would lose: he looks at his rival, and not at what lies behind him.</summary>
public sealed class NearSafety : Component
{
    private const float Warned = 6; // metres

    [Authored] private GameObject plate = null!;
    [Authored] private Label text = null!;

    private int metres;

    protected override void OnFrame()
    {
        var distance = GameInstance.PlayingCharacterEntity is { IsInSafeArea: false, Dueling.DuelingStarted: true } player
            ? SafeArea.DistanceFrom(player.EntityTransform.Position)
            : float.PositiveInfinity;
        var now = distance <= Warned ? Math.Max(1, (int)MathF.Round(distance)) : 0;
        if (now == metres)
            return;
        metres = now;
        plate.SetActive(now > 0);
        if (now > 0)
            text.Text = TextFormat.Format(LocalizeManager.Instance.GetText("TEXT_DUEL_EDGE"), TextFormat.Number(now, "N0"));
    }
}
