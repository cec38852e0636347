using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>The row of a quest beside the world lights up when there is news of it. So nobody reads the same twice.</summary>
public sealed class QuestGlow : Component
{
    private const float Seconds = 2;

    // Whoever has seen it light up opens the list to read more.
    private const double Curious = 15;

    private static readonly LiveList<QuestGlow> all = [];

    [Authored] private UICharacterQuest quest = null!;
    [Authored] private WidgetGroup light = null!;

    private float left;
    private double litAt = double.NegativeInfinity;
    private int told;

    internal bool IsLit => left > 0;

    /// <summary>The quest whose row was lit a moment ago. None: 0.</summary>
    internal static int Newest =>
        all.MaxBy(static row => row.litAt) is { } newest && Time.UnscaledNow - newest.litAt < Curious ? newest.told : 0;

    /// <summary>False if no row of that quest can be seen.</summary>
    public static bool TryLight(int questId)
    {
        if (PlayerCharacterController.IsFighting)
            return false;
        foreach (var row in all)
        {
            if (row.quest.Data?.dataId != questId || PanelAccess.IsAnyOver(((RectTransform)row.Transform).WorldRect))
                continue;
            row.left = Seconds;
            (row.told, row.litAt) = (questId, Time.UnscaledNow);
            return true;
        }
        return false;
    }

    protected override void OnEnabled()
    {
        all.Add(this);
        left = light.Opacity = 0;
    }

    protected override void OnDisabled() => all.Remove(this);

    protected override void OnFrame()
    {
        if (left <= 0)
            return;
        left = Math.Max(0, left - Time.UnscaledDelta);
        light.Opacity = Math.Min(1, left);
    }
}
