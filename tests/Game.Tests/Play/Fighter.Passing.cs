using Engine.Devices;

namespace Play;

// Somebody who stands in every mark, but steps to the side when he sees a common blow begin.
internal sealed partial class Fighter
{
    private const double Sees = 0.33;
    private const double StepsFor = 0.35;
    private const float InReach = 4;

    private BaseMonsterCharacterEntity? drawsBack;
    private double drawsBackSince;
    private double stepsUntil = double.PositiveInfinity;
    private Key side = Key.D;

    private void StepAround()
    {
        if (Time.Now >= stepsUntil)
        {
            Keyboard.Set(side, false);
            stepsUntil = double.PositiveInfinity;
        }
        if (stepsUntil < double.PositiveInfinity)
            return;
        var striker = foes.Find(foe => !foe.IsDead() && foe.AttackComponent.IsAttacking && DistanceTo(foe) < InReach);
        if (striker != drawsBack)
            (drawsBack, drawsBackSince) = (striker, Time.Now);
        if (striker is null || Time.Now - drawsBackSince < Sees)
        {
            Strike();
            return;
        }
        drawsBackSince = double.PositiveInfinity; // one step for each blow
        side = side == Key.D ? Key.A : Key.D;
        Keyboard.Set(side, true);
        stepsUntil = Time.Now + StepsFor;
    }
}
