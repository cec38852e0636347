/*
 * Turns rates of gain and loss into whole-point changes of one character. The rates are either set
 * through the properties or filled in by SetupByBuff. Apply scales those of the vitals, adds them
 * to a running remainder for each, and passes on the whole points that Gather releases;
 * ApplyDamage does the same for damage over time at the end. The remainders live in the instance,
 * so the same one has to serve successive applications if fractions are to count.
 */
namespace Torvane;

/// <summary>Changes of a character's vitals over time. Whole points are handed out, fractions are kept.</summary>
public partial class CharacterRecoveryData(BaseCharacterEntity characterEntity)
{
    /// <summary>
    /// Null when the rates don't come from a buff; the causer is then EntityInfo.Empty and the
    /// reported level 0.
    /// </summary>
    private CharacterBuff? _buff;
    private float _calculatingRecoveryingHp;
    private float _calculatingRecoveryingMp;
    private float _calculatingRecoveryingStamina;
    private float _calculatingRecoveryingFood;
    private float _calculatingRecoveryingWater;
    private float _calculatingIncreasingShieldPointByAttack;
    private float _calculatingDecreasingHp;
    private float _calculatingDecreasingMp;
    private float _calculatingDecreasingStamina;
    private float _calculatingDecreasingFood;
    private float _calculatingDecreasingWater;
    private float _calculatingTotalDamageOverTime;

    public BaseCharacterEntity CharacterEntity { get; } = characterEntity;

    public float RecoveryingHp { get; set; }

    public float RecoveryingMp { get; set; }

    public float RecoveryingStamina { get; set; }

    public float RecoveryingFood { get; set; }

    public float RecoveryingWater { get; set; }

    public float IncreasingShieldPointByAttack { get; set; }

    public int ShareDamageToSummonRate { get; set; }

    public float DecreasingHp { get; set; }

    public float DecreasingMp { get; set; }

    public float DecreasingStamina { get; set; }

    public float DecreasingFood { get; set; }

    public float DecreasingWater { get; set; }

    /// <summary>For each whole application.</summary>
    public float TotalDamageOverTime { get; set; }

    public Dictionary<DamageElement, MinMaxFloat> DamageOverTimes { get; set; } = [];

    /// <summary>As a share of the highest possible hit points.</summary>
    public Dictionary<DamageElement, MinMaxFloat> DamageHpRateOverTimes { get; set; } = [];

    /// <summary>
    /// Gains and losses are added to what is already set, whereas the damage is replaced. Damage is
    /// rolled here, against the resistances and armors of this moment, and every later application
    /// uses that same roll.
    /// </summary>
    public void SetupByBuff(CharacterBuff? buff, CalculatedBuff calculatedBuff)
    {
        _buff = buff;
        DamageOverTimes = calculatedBuff.GetDamageOverTimes();
        DamageHpRateOverTimes = calculatedBuff.GetDamageHpRateOverTimes();
        // Both sums read the dictionaries assigned just above, and the second also reads the buff,
        // so this has to come after them.
        TotalDamageOverTime = GetDamages() + GetDamageHpRates();
        Add(calculatedBuff.GetRecoveryHp(), amount => RecoveryingHp += amount, amount => DecreasingHp += amount);
        Add(calculatedBuff.GetRecoveryMp(), amount => RecoveryingMp += amount, amount => DecreasingMp += amount);
        Add(calculatedBuff.GetRecoveryStamina(), amount => RecoveryingStamina += amount, amount => DecreasingStamina += amount);
        Add(calculatedBuff.GetRecoveryFood(), amount => RecoveryingFood += amount, amount => DecreasingFood += amount);
        Add(calculatedBuff.GetRecoveryWater(), amount => RecoveryingWater += amount, amount => DecreasingWater += amount);
        // A negative value counts as none; unlike the vitals, the shield has no matching loss.
        IncreasingShieldPointByAttack += MathF.Max(0, calculatedBuff.GetIncreaseShieldPointByAttack());
        ShareDamageToSummonRate = calculatedBuff.GetShareDamageToSummonRate();
    }

    public void Clear()
    {
        _buff = null;
        RecoveryingHp = RecoveryingMp = RecoveryingStamina = RecoveryingFood = RecoveryingWater = 0;
        DecreasingHp = DecreasingMp = DecreasingStamina = DecreasingFood = DecreasingWater = 0;
        IncreasingShieldPointByAttack = TotalDamageOverTime = 0;
        ShareDamageToSummonRate = 0;
        _calculatingRecoveryingHp = _calculatingRecoveryingMp = _calculatingRecoveryingStamina = 0;
        _calculatingRecoveryingFood = _calculatingRecoveryingWater = _calculatingIncreasingShieldPointByAttack = 0;
        _calculatingDecreasingHp = _calculatingDecreasingMp = _calculatingDecreasingStamina = 0;
        _calculatingDecreasingFood = _calculatingDecreasingWater = _calculatingTotalDamageOverTime = 0;
        DamageOverTimes.Clear();
        DamageHpRateOverTimes.Clear();
    }

    /// <summary>
    /// The rate is a number of seconds when the properties hold amounts per second, and a share of
    /// the full amounts when they come from a buff: 1 gives them once, 0.25 a quarter.
    /// </summary>
    public void Apply(float rate)
    {
        var character = CharacterEntity;
        var causer = _buff?.BuffApplier ?? EntityInfo.Empty;
        // Pace of life speeds or slows hit points and damage over time only; the other vitals use
        // the plain rate.
        var ofLife = rate * character.PaceOfLife;
        // The comparison stands before Gather on purpose, here and below: while a vital is full,
        // or empty for a loss, nothing is gathered. Otherwise a character at full health would
        // save up points and get them all at the first scratch.
        if (character.CurrentHp < character.MaxHp && Gather(ref _calculatingRecoveryingHp, RecoveryingHp * ofLife, out var amount))
            character.OnBuffHpRecovery(causer, amount);
        if (character.CurrentHp > 0 && Gather(ref _calculatingDecreasingHp, DecreasingHp * ofLife, out amount))
            character.OnBuffHpDecrease(causer, amount);
        if (character.CurrentMp < character.MaxMp && Gather(ref _calculatingRecoveryingMp, RecoveryingMp * rate, out amount))
            character.OnBuffMpRecovery(causer, amount);
        if (character.CurrentMp > 0 && Gather(ref _calculatingDecreasingMp, DecreasingMp * rate, out amount))
            character.OnBuffMpDecrease(causer, amount);
        if (character.CurrentStamina < character.MaxStamina && Gather(ref _calculatingRecoveryingStamina, RecoveryingStamina * rate, out amount))
            character.OnBuffStaminaRecovery(causer, amount);
        if (character.CurrentStamina > 0 && Gather(ref _calculatingDecreasingStamina, DecreasingStamina * rate, out amount))
            character.OnBuffStaminaDecrease(causer, amount);
        if (character.CurrentFood < character.MaxFood && Gather(ref _calculatingRecoveryingFood, RecoveryingFood * rate, out amount))
            character.OnBuffFoodRecovery(causer, amount);
        if (character.CurrentFood > 0 && Gather(ref _calculatingDecreasingFood, DecreasingFood * rate, out amount))
            character.OnBuffFoodDecrease(causer, amount);
        if (character.CurrentWater < character.MaxWater && Gather(ref _calculatingRecoveryingWater, RecoveryingWater * rate, out amount))
            character.OnBuffWaterRecovery(causer, amount);
        if (character.CurrentWater > 0 && Gather(ref _calculatingDecreasingWater, DecreasingWater * rate, out amount))
            character.OnBuffWaterDecrease(causer, amount);
        // The highest hit points are the limit for shield points too.
        if (character.ShieldPoints < character.MaxHp
            && Gather(ref _calculatingIncreasingShieldPointByAttack, IncreasingShieldPointByAttack, out amount))
            character.OnBuffIncreaseShieldPointByAttack(causer, amount);
        character.ValidateRecovery(causer);
        ApplyDamage(causer, ofLife);
    }

    private void ApplyDamage(EntityInfo causer, float rate)
    {
        var character = CharacterEntity;
        // Checked before anything is gathered, so that damage doesn't pile up during immunity and
        // strike when it ends.
        if (character.CurrentHp < 1 || character.IsImmune)
            return;
        // Between players the harm is scaled by what the duelling rules grant this causer; a share
        // of 0 gathers nothing.
        if (character is BasePlayerCharacterEntity player)
            rate *= player.Dueling.FindShareOfHarm(causer);
        if (!Gather(ref _calculatingTotalDamageOverTime, TotalDamageOverTime * rate, out var damage))
            return;
        // The points are taken right here; the call below passes on the same number with its
        // elements and its cause.
        character.CurrentHp -= damage;
        // Only one set of elements is reported. If a buff has both kinds, the flat amounts are
        // named, though the damage number holds the sum of both.
        var amounts = DamageOverTimes.Count > 0 ? DamageOverTimes : DamageHpRateOverTimes;
        if (amounts.Count == 0)
            return;
        character.ReceivedDamage(
            HitBoxPosition.None,
            character.EntityTransform.Position,
            causer,
            amounts,
            CombatAmountType.NormalDamage,
            damage,
            _buff?.BuffApplierWeapon,
            _buff?.GetSkill(),
            _buff?.level ?? 0,
            _buff,
            true
        );
    }

    private float GetDamages()
    {
        var sum = 0f;
        var cache = CharacterEntity.CachedData;
        // Each element is rolled and reduced by itself before it joins the sum.
        foreach (var (element, amount) in DamageOverTimes)
            sum += element.GetDamageReducedByResistance(cache.Resistances, cache.Armors, amount.Random(SharedRandom.Range(0, 255)));
        return sum;
    }

    private float GetDamageHpRates()
    {
        if (DamageHpRateOverTimes.Count == 0)
            return 0;
        // Without a player as applier who holds a right-hand weapon there is no limit.
        var most = float.MaxValue;
        if (_buff is not null
            && _buff.BuffApplier.TryGetEntity(out BasePlayerCharacterEntity? applier)
            && applier.EquipWeapons.GetRightHandWeaponItem() is not null)
            most = Math.Max(1000, applier.WeaponDamageAvarage) * (10 + 0.1f * _buff.level);
        // The limit holds for each element, not for the sum. With an average weapon damage of 1500
        // and level 5 it is 1500 * 10.5 = 15750, so a rate of 0.05 on 400000 hit points gives
        // 15750 instead of 20000. An average of 600 counts as 1000, which makes 10500.
        var sum = 0f;
        foreach (var (_, rate) in DamageHpRateOverTimes)
            sum += MathF.Min(rate.Random(SharedRandom.Range(0, 255)) * CharacterEntity.MaxHp, most);
        return sum;
    }

    /// <summary>
    /// The sign chooses the side, and a loss is stored as a positive number: -5 calls decrease with
    /// 5. Zero changes neither.
    /// </summary>
    private static void Add(int amount, Action<float> recover, Action<float> decrease)
    {
        if (amount > 0)
            recover(amount);
        else if (amount < 0)
            decrease(-amount);
    }

    /// <summary>
    /// Gives true only when at least one whole point has come together. With 0.7 gathered and 0.6
    /// added, the sum 1.3 releases 1 and keeps 0.3; with 0.2 added, 0.9 stays and nothing is
    /// released.
    /// </summary>
    private static bool Gather(ref float gathered, float added, out int whole)
    {
        gathered += added;
        // Infinity has no meaningful whole number, so it releases no points.
        whole = float.IsInfinity(gathered) ? 0 : (int)gathered;
        if (whole < 1)
            return false;
        gathered -= whole;
        return true;
    }
}
