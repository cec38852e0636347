namespace Torvane;

// Between its blows each kind draws breath in a way of its own. By that one sees when to strike it.
public partial class MonsterActivityComponent
{
    private const float Side = 70; // degrees around its prey; all of a pack go the same way, or they would meet

    private const float BesideBack = 70; // degrees from right behind its prey, where nobody sees whether it is about to bite

    private const float WhileOthersStrike = 1.3f; // times as far away: nobody stands at his prey's shoulder and looks on

    /// <summary>Seconds from the end of a blow to the next.</summary>
    public float breath;

    /// <summary>So far from its prey it runs around it meanwhile, unless that one has chosen it, to come in from the side; 0 for whoever stays where he is.</summary>
    public float circles;

    /// <summary>What it has meanwhile, such as a raised shield. Whose blow has missed hasn't. Its second level is for prey that is no weaker than itself.</summary>
    public StatusEffect? cover;

    /// <summary>Of its own animations, the one that shows it.</summary>
    public int coverAnimation;

    /// <summary>The one that shows it on the way to whoever has just shot at it; -1 if nothing covers it there.</summary>
    public int coverOnTheWay = -1;

    private const float CoverRises = 0.3f; // whoever has begun his blow before he could see it still lands it

    private const double AFewSteps = 0.5;

    private double _breathesUntil;

    private bool IsBreathing => Time.UnscaledNow < _breathesUntil;

    private void DrawBreath()
    {
        _breathesUntil = IsPressed ? 0 : Time.UnscaledNow + breath / Math.Max(IsCornered ? 2 : 1, Entity.CountAttackers(Remembers));
        Hide(coverAnimation);
    }

    private void Hide(int animation)
    {
        if (!cover.Exists() || animation < 0)
            return;
        Entity.CallAllPlayCustomAnimation(animation);
        TakeCover(cover).Forget();
    }

    private async Task TakeCover(StatusEffect effect)
    {
        await Wait.UnscaledMilliseconds((int)(CoverRises * 1000));
        if (Entity.Exists() && !Entity.IsDead() && !Entity.IsStunned && !Entity.IsPlayingActionAnimation())
            Entity.ApplyBuff(effect.DataId, BuffType.StatusEffect, Entity.GetTargetEntity() is BaseCharacterEntity prey && prey.Level >= Entity.Level ? 2 : 1, Entity.GetInfo(), null);
    }

    // A tree or a stone may have been in its way.
    private void TryFromAnotherSide(DamageableEntity target)
    {
        if (circles > 0 && IsHeavyBlowDue(target) && !IsRunningFrom(Entity.EntityTransform.Position, target.EntityTransform.Position))
            _breathesUntil = Time.UnscaledNow + AFewSteps;
    }

    // Also while another of its pack strikes.
    private bool Circle(DamageableEntity target, Vector3 position)
    {
        var prey = target.EntityTransform.Position;
        var room = circles;
        if (!IsBreathing && circles > 0)
        {
            if (target.HuntersTurn.AskForBlow(Entity.ObjectId))
                return false;
            room *= WhileOthersStrike;
        }
        if (circles <= 0 || Entity.IsRooted || Vector3.Distance(position, prey) > room * 2)
            return false;
        var isFaced = IsFacedBy(target);
        if (!isFaced && !IsBreathing && target.HuntersTurn.FindStriker(Entity) is { } striker)
        {
            WaitAside(prey, striker, position, room);
            return true;
        }
        if (!CanGiveOrder())
            return true;
        if (isFaced)
            room = FindRoom(target);
        var way = MapPlane.Along(position - prey);
        // First away from it, or others of its pack would push it through its prey.
        var aside = Side * Math.Clamp(way.Length() / room * 2 - 1, 0, 1);
        Entity.SetExtraMovementState(isFaced ? ExtraMovementState.IsWalking : ExtraMovementState.None);
        StepTo(prey + Vector3.Transform(way.Normalized(), Angles.FromEuler(0, aside, 0)) * room);
        return true;
    }

    // Or he would run after it without a blow: it stays within his reach, and the others get beside him.
    private bool IsFacedBy(DamageableEntity target) => IsFaced(Entity, target);

    private static bool IsFaced(BaseCharacterEntity one, DamageableEntity by) => by is BasePlayerCharacterEntity player && player.GetTargetEntity() == one;

    // While another holds their prey's eye it waits at his side, and when that one charges, it bars the way. Whoever steps aside then has one run
    // into the other.
    private void WaitAside(Vector3 prey, BaseCharacterEntity striker, Vector3 position, float room)
    {
        var place = striker.EntityTransform.Position + striker.EntityTransform.Forward * (room + leastDistance);
        if (striker.Intent is not HeavyBlow)
        {
            var way = MapPlane.Along(position - prey);
            var behind = Angles.Difference(Heading(way), Heading(prey - striker.EntityTransform.Position));
            var aside = Math.Clamp(behind - MathF.CopySign(BesideBack, behind), -Side, Side);
            place = prey + Vector3.Transform(way.Normalized(), Angles.FromEuler(0, aside, 0)) * room;
        }
        if (MapPlane.Along(place - position).Length() < LeastWay)
        {
            Entity.StopMove();
            TurnTo(prey - position);
        }
        else if (CanGiveOrder())
        {
            Entity.SetExtraMovementState(ExtraMovementState.None);
            StepTo(place);
        }
    }
}
