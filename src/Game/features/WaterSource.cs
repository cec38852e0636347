/*
 * Lets players draw from a supply that refills with time. Entering the trigger notes this source
 * on the player, and leaving takes it off again. TryDecrease uses up one unit, and OnFrame gives
 * units back one by one until maxRefill is reached. An infinite source skips both the counting and
 * the refilling.
 */
using Engine.Space;

namespace Torvane;

/// <summary>A well or a shore where liquid containers are filled.</summary>
public partial class WaterSource : Component, ITriggerListener
{
    [Authored] public LiquidType LiquidType = LiquidType.Empty;
    [Authored] public bool IsInfinity = true;
    [Authored] public int refillCount = 100;
    [Authored] public int maxRefill = 100;
    [Authored] public int refillDuration = 60;

    private Collider collider = null!;
    private float timer;

    /// <summary>
    /// False means that nothing was taken; the caller must not fill anything then.
    /// </summary>
    public bool TryDecrease()
    {
        if (IsInfinity)
            return true;
        if (refillCount < 1)
            return false;
        refillCount--;
        return true;
    }

    protected override void OnCreated() => collider = Get<Collider>()!;

    protected override void OnFrame()
    {
        if (IsInfinity || refillCount == maxRefill)
            return;
        if (timer < refillDuration)
        {
            timer += Time.UnscaledDelta;
            return;
        }
        refillCount++;
        // The duration is subtracted rather than the timer set to 0, so the surplus counts towards
        // the next unit: at 60.02 with a duration of 60, one unit is added and 0.02 stays.
        timer -= refillDuration;
    }

    // Every side keeps who stands here: the host answers for players that aren't its own. Nobody else drinks.
    public void OnTriggerEnter(Collider other)
    {
        if (refillCount < 1)
            return;
        if (other.Get<BasePlayerCharacterEntity>() is not { } player)
        {
            Physics.IgnorePair(collider, other);
            return;
        }
        player.WaterSource = this;
        if (player == GameInstance.PlayingCharacterEntity)
            player.OnEnterWaterSourceArea();
    }

    public void OnTriggerStay(Collider other) { }

    public void OnTriggerLeave(Collider other)
    {
        // Where two sources overlap, the player may have entered the second before leaving the
        // first. The check keeps the first from clearing the second.
        if (other.Get<BasePlayerCharacterEntity>() is not { } player || player.WaterSource != this)
            return;
        player.WaterSource = null;
        if (player == GameInstance.PlayingCharacterEntity)
            player.OnExitWaterSourceArea();
    }
}
