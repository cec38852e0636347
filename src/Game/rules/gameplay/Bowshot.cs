namespace Torvane;

/// <summary>
/// What distance is worth to an archer: only who stands and has room, or whose foe is open, draws his bow all the way. Among
/// people all shots are alike.
/// </summary>
public static class Bowshot
{
    /// <summary>Metres between him and whom he hits.</summary>
    public const float Room = 5.5f;

    private const float FullDraw = 1.2f;
    private const float AtArmsLength = 1;
    private const float InHaste = 0.5f;

    public const float IntoHead = 1.4f;

    public static bool IsAtBeast(BaseCharacterEntity? attacker, DamageableEntity receiver, CharacterItem? weapon) =>
        attacker is BasePlayerCharacterEntity
        && receiver is BaseMonsterCharacterEntity { IsSummonedAndSummonerExisted: false }
        && weapon?.GetWeaponItem()?.WeaponType?.DamageInfo.damageType == DamageType.Missile;

    /// <summary>Half drawn, it does less, holds nobody up and finds no weak spot.</summary>
    public static bool IsInHaste(BaseCharacterEntity? attacker, DamageableEntity receiver, CharacterItem? weapon) =>
        attacker is BasePlayerCharacterEntity { HasShotInHaste: true } && !IsOpen(receiver, attacker) && IsAtBeast(attacker, receiver, weapon);

    public static bool IsFullyDrawn(BaseCharacterEntity attacker, DamageableEntity receiver) => FindRate(attacker, receiver) == FullDraw;

    public static float FindRate(BaseCharacterEntity attacker, DamageableEntity receiver) =>
        IsOpen(receiver, attacker) ? FullDraw
        : attacker is BasePlayerCharacterEntity { HasShotInHaste: true } ? InHaste
        : Vector3.Distance(attacker.EntityTransform.Position, receiver.EntityTransform.Position) < Room ? AtArmsLength
        : FullDraw;

    private static bool IsOpen(DamageableEntity receiver, BaseCharacterEntity? attacker) => receiver is BaseCharacterEntity character && character.IsOpenTo(attacker);

    /// <summary>Of the life of a foe of one's own level who is whole. A first shot from afar is to begin a fight, not to end it unseen.</summary>
    private const float MostAtOnce = 0.35f;

    // Of an arrow, what beasts of the first levels feel: it does twice as much there as a blade, and they would fall before they are at hand.
    private static readonly float[] sharesAtFirst = [0.65f, 0.6f, 0.75f];

    public static float Limit(BaseCharacterEntity attacker, BaseMonsterCharacterEntity beast, float damage)
    {
        if (beast.Level <= sharesAtFirst.Length)
            damage *= sharesAtFirst[Math.Max(1, beast.Level) - 1];
        return beast.Characteristic == MonsterCharacteristic.Aggressive && beast.Level >= attacker.Level && beast.CurrentHp >= beast.MaxHp
            ? MathF.Min(damage, MostAtOnce * beast.MaxHp)
            : damage;
    }

    /// <summary>Only who aims himself hits a head. Chiefs wear helmets.</summary>
    public static bool IsIntoHead(HitBoxPosition position, BaseCharacterEntity attacker, DamageableEntity receiver, CharacterItem? weapon, BaseSkill? skill) =>
        position == HitBoxPosition.Head && skill is null or Skill && IsAtBeast(attacker, receiver, weapon) && receiver is not BaseMonsterCharacterEntity { IsBoss: true };

    /// <summary>Whoever fights nobody yet doesn't see it coming.</summary>
    public static bool IsUnexpected(BaseCharacterEntity receiver) => receiver.GetTargetEntity() is null;
}
