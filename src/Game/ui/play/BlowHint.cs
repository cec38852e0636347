using Torvane;

namespace Brevant;

/// <summary>
/// Says what to do about heavy blows while they come, from the first beast on that strikes them and until the player has done it: out of the
/// mark, then back while the beast is off balance. It says the same of raised shields, of howls that a stun ends, and once marks are
/// understood, of the common blows between them. The fight goes on meanwhile.
/// </summary>
public sealed class BlowHint : Component
{
    // Once may be luck.
    private const int Enough = 2;

    private const double TimeToRead = 4;

    private const double BetweenFights = 5;

    private const double TimeToGlance = 2; // many a shield is down before

    private const string AttackKey = "V"; // nobody can change it

    [Authored] private GameObject evade = null!;
    [Authored] private GameObject strike = null!;
    [Authored] private KeyCap strikeKey = null!;
    [Authored] private GameObject breakCover = null!;
    [Authored] private KeyCap skillKey = null!;
    [Authored] private GameObject endCall = null!;
    [Authored] private KeyCap stunKey = null!;
    [Authored] private GameObject stepAside = null!;

    private Practice evading = null!;
    private Practice answering = null!;
    private Practice breaking = null!;
    private Practice silencing = null!;
    private Practice stepping = null!;
    private double struckAt = double.NegativeInfinity;
    private BaseMonsterCharacterEntity? covered;
    private double raisedAt = double.NegativeInfinity;
    private double coveredAt = double.NegativeInfinity;
    private bool isBehindCover;
    private double calledAt = double.NegativeInfinity;
    private bool hasAnswered;
    private BaseSkill? opener;
    private BaseSkill? breaker;
    private BaseMonsterCharacterEntity? striker;
    private double markedAt = double.NegativeInfinity;

    // In this fight.
    private float evadeRead;
    private double foughtAt;

    protected override void OnStarted() =>
        (evading, answering, breaking, silencing, stepping)
        = (new Practice("BlowsEvaded", Enough), new Practice("BlowsAnswered", Enough), new Practice("CoversBroken", Enough), new Practice("CallsEnded", Enough), new Practice("BlowsPassed", Enough));

    protected override void OnFrame()
    {
        if (evading.IsOver && answering.IsOver && breaking.IsOver && silencing.IsOver && stepping.IsOver
            && !strike.ActiveSelf && !breakCover.ActiveSelf && !endCall.ActiveSelf && !stepAside.ActiveSelf)
            return;
        var controller = BasePlayerCharacterController.Singleton is PlayerCharacterController { PlayingCharacterEntity: not null } used && used.Exists() ? used : null;
        var hunter = controller is { PlayingCharacterEntity: { IsInSafeArea: false } hero } && !hero.IsDead() ? controller.FindHunter() : null;
        var isOffBalance = hunter is not null && IsOffBalance(hunter);
        hasAnswered = isOffBalance && (hasAnswered || GameInstance.PlayingCharacterEntity!.IsPlayingAttackOrUseSkillAnimation());
        WatchMark(controller);
        WatchReading(hunter is not null);
        evade.SetActive(Time.Now - markedAt < TimeToRead && evadeRead < TimeToRead && hunter is not null && !isOffBalance && !evading.IsOver && !answering.IsOver);
        if (isOffBalance && (!strike.ActiveSelf || opener is not null && !FightHint.IsReady(opener)))
        {
            opener = FightHint.ShowAttackSkill(strikeKey, static skill => skill.isForOpenings);
            if (opener is null)
                strikeKey.Show("", AttackKey);
        }
        // Plain blows stay with whom he has chosen.
        var isForHim = opener is not null || controller?.Marked == hunter;
        strike.SetActive(isOffBalance && isForHim && (!answering.IsOver || strike.ActiveSelf));
        evading.Note(isOffBalance);
        answering.Note(hasAnswered);
        WatchCover(controller?.Marked is { } marked && marked != hunter ? null : hunter);
        WatchCall(hunter);
        WatchCommonBlow(hunter, controller);
    }

    // Once is enough for a fight.
    private void WatchReading(bool isFight)
    {
        if (isFight && Time.Now - foughtAt > BetweenFights)
            evadeRead = 0;
        if (isFight)
            foughtAt = Time.Now;
        if (evade.ActiveSelf && evade.Get<Prompt>()!.HasTurn)
            evadeRead += Time.Delta;
    }

    // The first ones are over before anybody has read it. It tells of the next.
    private void WatchCommonBlow(BaseMonsterCharacterEntity? foe, PlayerCharacterController? controller)
    {
        var isBlade = foe is { IsBoss: false, CharacterDatabase.DamageInfo.damageType: DamageType.Melee } && controller is BrevantCharacterController fighter && !fighter.IsRangeWeapon();
        if (!isBlade || foe!.UsingSkill is HeavyBlow)
            struckAt = double.NegativeInfinity;
        else if (foe.AttackComponent.IsAttacking && !foe.IsOpen)
            struckAt = Time.Now;
        stepping.Note(isBlade && foe!.IsOpen && Time.Now - struckAt < 1);
        stepAside.SetActive(Time.Now - struckAt < TimeToRead && evading.IsOver && !stepping.IsOver && !foe!.IsOpen
            && !evade.ActiveSelf && !strike.ActiveSelf && !breakCover.ActiveSelf && !endCall.ActiveSelf);
    }

    private void WatchCover(BaseMonsterCharacterEntity? foe)
    {
        var life = foe?.Get<MonsterActivityComponent>();
        var wasBehindCover = isBehindCover && foe == covered;
        isBehindCover = life is { IsBehindCover: true };
        if (isBehindCover)
            (covered, coveredAt, raisedAt) = (foe, Time.Now, wasBehindCover ? raisedAt : Time.Now);
        breaking.Note(foe == covered && Time.Now - coveredAt < 1 && Has(life?.opening));
        // Nothing but a step aside helps against who runs up behind his shield.
        var isDue = foe is { IsOpen: false, IsStunned: false, UsingSkill: not HeavyBlow } && foe == covered && (isBehindCover || Time.Now - raisedAt < TimeToGlance)
            && !breaking.IsOver && !evade.ActiveSelf && !strike.ActiveSelf;
        if (!isDue)
            breaker = null;
        else if (breaker is null || !FightHint.IsReady(breaker))
            breaker = FightHint.ShowAttackSkill(skillKey, static skill => skill is { BreaksCover: true, IsForSeveral: true }) // its key is lit, too
                ?? FightHint.ShowAttackSkill(skillKey, static skill => skill is { BreaksCover: true, isForOpenings: false }) // that is for the ring
                ?? FightHint.ShowAttackSkill(skillKey, static skill => skill.BreaksCover);
        breakCover.SetActive(breaker is not null);

        bool Has(StatusEffect? effect) => effect.Exists() && foe!.IndexOfBuff(BuffType.StatusEffect, effect.DataId) >= 0;
    }

    // Wolves howl and bears roar: then they strike faster, and others with them. It's of no use to read that a moment later, or while the skill
    // isn't ready.
    private void WatchCall(BaseMonsterCharacterEntity? foe)
    {
        var isCalling = foe is { IsBoss: false, UsingSkill: BaseAreaBuffSkill, CanStepAway: false };
        if (isCalling)
            calledAt = Time.Now;
        silencing.Note(!isCalling && Time.Now - calledAt < 0.5 && foe is { IsStunned: true });
        var isDue = isCalling && !silencing.IsOver && !evade.ActiveSelf && !strike.ActiveSelf && !breakCover.ActiveSelf;
        endCall.SetActive(isDue && (endCall.ActiveSelf || FightHint.ShowAttackSkill(stunKey, static skill => skill.Stuns) is not null));
    }

    // Whoever was hit has time to read; whoever has got out, or rolls, knows.
    private void WatchMark(PlayerCharacterController? controller)
    {
        var hero = controller?.PlayingCharacterEntity;
        var isRolling = hero is { IsRolling: true };
        if (hero is not null && !isRolling && controller!.FindStriker(hero.EntityTransform.Position) is { } found)
            (striker, markedAt) = (found, Time.Now);
        else if (striker is not null)
        {
            var hasLanded = striker.Exists() && striker is { UsingSkill: HeavyBlow, CanStepAway: true };
            if (isRolling || !hasLanded)
                markedAt = double.NegativeInfinity;
            striker = null;
        }
    }

    // It only is when its blow has hit nobody.
    private static bool IsOffBalance(BaseMonsterCharacterEntity beast)
    {
        foreach (var entry in beast.CharacterDatabase.skills)
        {
            for (var blow = entry.skill as HeavyBlow; blow is not null; blow = blow.next)
            {
                if (Has(blow.offBalance) || Has(blow.crash))
                    return true;
            }
        }
        return false;

        bool Has(StatusEffect? effect) => effect.Exists() && beast.IndexOfBuff(BuffType.StatusEffect, effect.DataId) >= 0;
    }
}
