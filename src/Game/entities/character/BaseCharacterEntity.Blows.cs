using Engine.Pictures;
using Engine.Space;

namespace Torvane;

// What is seen of a blow. It needs no word from the server: whoever is striking beside the victim has struck it.
public abstract partial class BaseCharacterEntity
{
    private const float BlowStop = 0.05f;
    private const float HeavyStop = 0.09f;
    private const float LongestStop = 0.1f;
    private const float LastStop = 0.15f; // of the blow that fells him
    private const float HeavyStrength = 1.7f;
    private const float MostStrength = 2.4f;
    private const float StrengthWhileStriking = 0.45f; // its own blow must stay readable
    private const float CameraPush = 0.09f;
    private const float ArmsLength = 4;
    private const double LongestWord = 0.6;

    private static readonly Collider[] besideVictim = new Collider[64];

    private BaseCharacterEntity? heavyStriker;
    private double heavyBlowAt = double.NegativeInfinity;

    /// <summary>Who was last seen to strike it, with what if it was no common blow, and when.</summary>
    public (BaseCharacterEntity? Striker, BaseSkill? Skill, double At) SeenBlow { get; private set; } = (null, null, double.NegativeInfinity);

    protected override void GiveWay(bool isHeavy, BaseCharacterEntity? striker)
    {
        striker ??= FindStriker();
        var way = latestArrow.IsFresh ? latestArrow.Way
            : striker.Exists() ? EntityTransform.Position - striker.EntityTransform.Position
            : -EntityTransform.Forward;
        way = MapPlane.Along(way).Normalized();
        if (way == default)
            way = -EntityTransform.Forward;
        Model!.StruckAt = latestArrow.IsFresh ? latestArrow.Place : striker.Exists() ? FindNearestPoint(striker.OpponentAimTransform.Position) : null;
        var heft = latestArrow.IsFresh ? 1 : FindHeft(striker);
        var strength = MathF.Min(isHeavy ? HeavyStrength * heft : heft, MostStrength);
        var isFelt = strength >= HeavyStrength;
        if (this is BaseMonsterCharacterEntity && (AttackComponent.IsAttacking || UseSkillComponent.IsUsingSkill))
            strength *= StrengthWhileStriking;
        if (Shown(CharacterModel) is PlayableCharacterModel model)
            model.GiveWay(way, strength);
        HoldForBlow(striker, isHeavy, heft);
        if ((isFelt || this.IsDead()) && IsPlayersFight(striker))
            Camera.Main?.Get<FollowCamera>()?.Push(way * CameraPush);
    }

    // A blow that lands stops both for a moment, which gives it its weight. Those of others would only look as if the game hung.
    private void HoldForBlow(BaseCharacterEntity? striker, bool isHeavy, float heft)
    {
        if (striker.Exists())
            SeenBlow = (striker, striker.UsingSkill, Time.Now);
        if (!IsPlayersFight(striker))
            return;
        var seconds = this.IsDead() ? LastStop : MathF.Min((isHeavy ? HeavyStop : BlowStop) * heft, LongestStop);
        CharacterModel?.Hold(seconds);
        if (striker.Exists() && !latestArrow.IsFresh)
            striker.CharacterModel?.Hold(seconds);
    }

    private bool IsPlayersFight(BaseCharacterEntity? striker) =>
        GameInstance.PlayingCharacterEntity is { } player && (player == this || player == striker);

    /// <summary>A heavy blow has landed where it stands, maybe from afar: word of what it did comes at once.</summary>
    public void ExpectHeavyBlow(BaseCharacterEntity striker) => (heavyStriker, heavyBlowAt) = (striker, Time.Now);

    private static float FindHeft(BaseCharacterEntity? striker)
    {
        var isLeftHand = false;
        return striker.Exists() ? striker.GetWeaponDamageInfo(ref isLeftHand).Heft : 1;
    }

    private BaseCharacterEntity? FindStriker()
    {
        if (latestArrow.IsFresh)
            return latestArrow.Shooter.TryGetEntity(out BaseCharacterEntity? shooter) ? shooter : null;
        if (heavyStriker.Exists() && Time.Now - heavyBlowAt < LongestWord)
            return heavyStriker;
        var (nearest, striker) = (float.PositiveInfinity, (BaseCharacterEntity?)null);
        var count = Physics.OverlapSphere(EntityTransform.Position, ArmsLength, besideVictim, GameInstance.Singleton.GetDamageableLayerMask());
        for (var i = 0; i < count; i++)
        {
            if (!besideVictim[i].GameObject.TryGet<DamageableHitBox>(out var box) || box.Entity is not BaseCharacterEntity other || other == this)
                continue;
            var distance = Vector3.Distance(other.EntityTransform.Position, EntityTransform.Position);
            if (distance >= nearest || !other.AttackComponent.IsAttacking && !other.UseSkillComponent.IsUsingSkill || !IsEnemy(other.GetInfo()))
                continue;
            (nearest, striker) = (distance, other);
        }
        // Word of a hit may come before the arrow does, and whoever runs is no longer where it flies.
        return striker ?? (this is BasePlayerCharacterEntity { Dueling.DuelingStarted: true } duelist ? duelist.Dueling.DuelingCharacter : null);
    }

    private Vector3? FindNearestPoint(Vector3 to)
    {
        if (Array.Find(HitBoxes, box => box.Position == HitBoxPosition.Body) is not { } body)
            return null;
        var bounds = body.Bounds;
        return Vector3.Clamp(to, bounds.Min, bounds.Max);
    }
}
