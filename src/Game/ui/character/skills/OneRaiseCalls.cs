using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>
/// Of all skills in the list that can be raised one calls: the one that is advised, else the first. The points seldom last for more. The list opens
/// where it is seen.
/// </summary>
public sealed class OneRaiseCalls : Component
{
    private const double BetweenLooks = 1;

    [Authored] private FilterSkills list = null!;
    [Authored] private ScrollView view = null!;

    private BaseSkill? advised;
    private float points = -1;
    private double nextLook;
    private bool isSought;

    protected override void OnEnabled() => (points, isSought) = (-1, true);

    protected override void OnFrame()
    {
        if (GameInstance.PlayingCharacterEntity is not { } player)
            return;
        if (points != player.SkillPoint || Time.UnscaledNow >= nextLook)
            (points, nextLook, advised) = (player.SkillPoint, Time.UnscaledNow + BetweenLooks, AutoUpSkillsManager.Instance.FindAdvisedSkill());
        var caller = FindCaller();
        foreach (var row in list.ListCharacterSkillPooling)
            row.levelUpButton?.IsPlain = row != caller;
        if (!isSought || caller is null)
            return;
        isSought = false;
        view.Show((RectTransform)caller.Transform);
    }

    private UICharacterSkill? FindCaller()
    {
        UICharacterSkill? first = null;
        foreach (var row in list.ListCharacterSkillPooling)
        {
            if (row is not { GameObject.ActiveSelf: true, IsCanUpLevel: true })
                continue;
            if (row.Skill == advised)
                return row;
            first ??= row;
        }
        return first;
    }
}
