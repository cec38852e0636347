/*
 * Shows HP and shield of an entity and holds its plate open for a while after a hit. A hit sets
 * _receivedDamageTime, either through onReceivedDamage or through a fall of HP below lastHp;
 * UpdateUI measures from there and hands over to the base class once the time is up. HP is
 * refreshed by its event, whereas the shield is polled in UpdateUI.
 */
namespace Torvane;

/// <summary>With its life and its shield. Whoever was just hit is shown in any case.</summary>
public abstract partial class UIDamageableEntity<T> : UIBaseGameEntity<T> where T : DamageableEntity
{
    public float visibleDurationAfterHit = 2;
    public UIGageValue uiGageHp = new();
    public UIGageValue uiGageShieldPoints = new();
    public bool hideWhileDead;

    private double _receivedDamageTime;
    private (int Points, int MaxHp) lastShield;
    private int lastHp;

    protected override void AddEvents(T? entity)
    {
        if (entity is null)
            return;
        base.AddEvents(entity);
        entity.onReceivedDamage += OnReceivedDamage;
        entity.onCurrentHpChange += OnCurrentHpChange;
    }

    protected override void RemoveEvents(T? entity)
    {
        base.RemoveEvents(entity);
        if (entity is null)
            return;
        entity.onReceivedDamage -= OnReceivedDamage;
        entity.onCurrentHpChange -= OnCurrentHpChange;
    }

    protected override bool ValidateToUpdateUI() => base.ValidateToUpdateUI() && !(hideWhileDead && Data!.IsDead());

    protected override void UpdateData()
    {
        base.UpdateData();
        UpdateHp();
    }

    protected override void UpdateUI()
    {
        // A shield is worn down by the very hits that keep the plate open.
        UpdateShieldPoints();
        // With a duration of 2, a hit at 10.0 holds the plate open until just before 12.0, and
        // then the base decides. Zero or less holds it open for as long as ValidateToUpdateUI
        // agrees.
        if (ValidateToUpdateUI() && (visibleDurationAfterHit <= 0 || Time.UnscaledNow - _receivedDamageTime < visibleDurationAfterHit))
        {
            CacheCanvas.IsEnabled = true;
            return;
        }
        base.UpdateUI();
    }

    protected void UpdateHp()
    {
        // Kept for OnCurrentHpChange, which is told only the new value and needs the former one to
        // tell a loss from a gain.
        lastHp = Data.Exists() ? Data.CurrentHp : 0;
        if (Data.Exists())
            uiGageHp.Update(Data.CurrentHp, Data.MaxHp);
        else
            uiGageHp.Update(0, 0);
    }

    protected void UpdateShieldPoints()
    {
        // MaxHp is part of the comparison because the gauge is drawn against it: 50 points are
        // drawn anew when the maximum goes from 100 to 200.
        if (!Data.Exists() || uiGageShieldPoints.imageGage is null || (Data.ShieldPoints, Data.MaxHp) == lastShield)
            return;
        lastShield = (Data.ShieldPoints, Data.MaxHp);
        uiGageShieldPoints.Update(lastShield.Points, lastShield.MaxHp);
    }

    private void OnReceivedDamage(
        HitBoxPosition position,
        Vector3 fromPosition,
        IGameEntity? attacker,
        CombatAmountType combatAmountType,
        int totalDamage,
        CharacterItem? weapon,
        BaseSkill? skill,
        int skillLevel,
        CharacterBuff? buff,
        bool isDamageOverTime
    ) => _receivedDamageTime = Time.UnscaledNow;

    // Guests don't hear of the hit itself.
    private void OnCurrentHpChange(int hp)
    {
        // Has to come before UpdateHp, which overwrites lastHp. A change from 80 to 60 counts as a
        // hit, one from 60 to 80 doesn't.
        if (hp < lastHp)
            _receivedDamageTime = Time.UnscaledNow;
        UpdateHp();
    }
}
