using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>How far somebody is with calling a fallen friend back to life. The friend sees the same.</summary>
public sealed class CallGauge : Component
{
    [Authored] private Image bar = null!;

    private BaseCharacterEntity? caller;

    /// <summary>Whole seconds that are left, for the words beside it.</summary>
    public static int FindTimeLeft(BaseCharacterEntity caller) => (int)MathF.Ceiling(MathF.Max(0, caller.CastingSkillCountDown));

    /// <param name="who">Nobody: it isn't shown.</param>
    public void Show(BaseCharacterEntity? who)
    {
        caller = who;
        GameObject.SetActive(who is not null);
    }

    protected override void OnFrame() =>
        bar.Fill = caller is { CastingSkillDuration: > 0 } ? 1 - caller.CastingSkillCountDown / caller.CastingSkillDuration : 1;
}
