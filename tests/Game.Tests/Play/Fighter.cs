using Engine.Devices;
using Engine.Space;

namespace Play;

/// <summary>
/// Fights as people do: one only holds the attack, one is a learner, and one uses his skills and leaves the marks of heavy blows.
/// </summary>
/// <param name="foes">All whom he has to do with.</param>
internal sealed partial class Fighter(List<BaseMonsterCharacterEntity> foes, bool isArcher)
{
    public const float ArmsLength = 3;

    private const double Reaction = 0.4;
    private const float BeforeBlades = 9;
    private const float BeforeArrows = 21; // who has a bow begins as soon as it reaches
    private const float FarFromBlows = 5;

    private static readonly Key[] ways = [Key.S, Key.D, Key.W, Key.A];

    private readonly Dictionary<BaseMonsterCharacterEntity, double> windingUpSince = [];
    private int way;
    private Vector3 wasAt;
    private double looksAgainAt;

    /// <summary>So far from his foes.</summary>
    public float Begins => isArcher ? BeforeArrows : BeforeBlades;

    private static BasePlayerCharacterEntity Hero => GameInstance.PlayingCharacterEntity!;

    private static BrevantCharacterController Controller => (BrevantCharacterController)BasePlayerCharacterController.Singleton!;

    public static float DistanceTo(BaseCharacterEntity foe) => Vector3.Distance(foe.EntityTransform.Position, Hero.EntityTransform.Position);

    public void Act(Manner manner)
    {
        switch (manner)
        {
            case Manner.Hold:
                Strike();
                break;
            case Manner.Pass:
                StepAround();
                break;
            case Manner.Press:
                PressAll();
                break;
            case Manner.Blind:
                PressBlindly();
                break;
            case Manner.Learn:
                StepAside();
                break;
            case Manner.Look:
                Answer();
                break;
            case Manner.Flee:
                RunAway();
                break;
        }
    }

    public void Strike()
    {
        if (FindNearest() is not { } foe || IsGoingTo(foe))
            return;
        if (Controller.SelectedEntity is not BaseCharacterEntity chosen || chosen.IsDead() || !Hero.AttackComponent.IsAttacking)
            Controller.SetTarget(foe);
    }

    // Straight on, until something is in his way or his foes can't follow.
    private void RunAway()
    {
        Keyboard.Set(Key.V, !Keyboard.IsHeld(Key.V)); // who only holds it just runs
        if (Time.Now < looksAgainAt)
            return;
        looksAgainAt = Time.Now + 0.5;
        var step = Hero.EntityTransform.Position - wasAt;
        var next = Hero.EntityTransform.Position + step * 3;
        if (step.Length() < 0.5f || !Navigation.NearestPoint(next, 3, out var ground) || MapPlane.Along(ground - next).Length() > 0.3f)
        {
            Keyboard.Set(ways[way], false);
            way = (way + 1) % ways.Length;
        }
        wasAt = Hero.EntityTransform.Position;
        Keyboard.Set(ways[way], true);
    }

    /// <summary>When a fight is over.</summary>
    public void Rest()
    {
        StandStill();
        foreach (var key in keysOfFight)
            Keyboard.Set(key, false);
        Controller.ClearTarget(false);
    }

    private BaseMonsterCharacterEntity? FindNearest() => foes.Where(foe => !foe.IsDead()).MinBy(DistanceTo);

    private static bool IsGoingTo(BaseCharacterEntity foe) => Controller.SelectedEntity == foe && Controller.IsOnTheWay;

    /// <summary>One that somebody has had the time to see coming.</summary>
    private BaseMonsterCharacterEntity? FindBlow()
    {
        foreach (var foe in foes)
        {
            if (foe.IsDead() || foe.Intent is not HeavyBlow blow)
                windingUpSince.Remove(foe);
            else if (!windingUpSince.TryAdd(foe, Time.Now) && Time.Now - windingUpSince[foe] >= Reaction
                && DistanceTo(foe) < MathF.Max(FarFromBlows, blow.reach.GetAmount(1)))
                return foe;
        }
        return null;
    }
}
