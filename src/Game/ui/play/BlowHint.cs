using Engine.Storage;
using Torvane;

namespace Brevant;

/// <summary>
/// Says what to do about heavy blows, from the first beast on that strikes them and until the player has done it: out of the
/// mark, then back while the beast is off balance. The fight goes on meanwhile.
/// </summary>
public sealed class BlowHint : Component
{
    private const string Learnt = "BlowsAnswered";

    // Once may be luck.
    private const int Enough = 2;

    [Authored] private GameObject evade = null!;
    [Authored] private GameObject strike = null!;

    private int learnt;
    private bool hasAnswered;

    protected override void OnStarted() => learnt = FirstSteps.IsOtherGame ? Enough : Preferences.GetInt(Learnt);

    protected override void OnFrame()
    {
        if (learnt >= Enough && !strike.ActiveSelf)
            return;
        var hunter = BasePlayerCharacterController.Singleton is PlayerCharacterController { PlayingCharacterEntity: not null } controller && controller.Exists()
            ? controller.FindHunter()
            : null;
        var blow = hunter is null || learnt >= Enough ? null : FindBlow(hunter);
        var isOffBalance = blow?.offBalance is { } effect && hunter!.IndexOfBuff(BuffType.StatusEffect, effect.DataId) >= 0;
        evade.SetActive(blow is not null && !isOffBalance);
        strike.SetActive(isOffBalance);
        if (!isOffBalance)
            hasAnswered = false;
        else if (!hasAnswered && GameInstance.PlayingCharacterEntity!.IsPlayingAttackOrUseSkillAnimation())
            (hasAnswered, learnt) = (true, Note());
    }

    private int Note()
    {
        Preferences.SetInt(Learnt, learnt + 1);
        return learnt + 1;
    }

    private static HeavyBlow? FindBlow(BaseMonsterCharacterEntity beast)
    {
        foreach (var entry in beast.CharacterDatabase.skills)
        {
            if (entry.skill is HeavyBlow blow)
                return blow;
        }
        return null;
    }
}
