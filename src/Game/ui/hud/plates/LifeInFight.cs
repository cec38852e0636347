using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>
/// Life and level of whoever fights, lacks some life or is shielded. Of beasts that strike back one wants to know the level before, of others
/// and of the fallen only the name.
/// </summary>
public sealed class LifeInFight : Component
{
    [Authored] private Image gauge = null!;
    [Authored] private Image shield = null!;
    [Authored] private GameObject shieldTrack = null!;
    [Authored] private GameObject life = null!;
    [Authored] private GameObject level = null!;

    /// <summary>Of two wolves, it's this one whom the attack is for. His name is seen from farther away, too.</summary>
    [Authored] private GameObject chosen = null!;

    /// <summary>On his plate, so that nobody looks for whose it is, and only until it lands: then it's over. Else, that he heals, or that several have cornered him.</summary>
    [Authored] private Label blow = null!;

    private const float Bowshot = 28;

    private UICharacterEntity plate = null!;
    private float visibleDistance;
    private BaseGameData? named;

    protected override void OnCreated()
    {
        plate = Get<UICharacterEntity>()!;
        visibleDistance = plate.visibleDistance;
    }

    protected override void OnLateFrame()
    {
        var isShown = (gauge.Fill < 1 || shield.Fill > 0 || IsFighting()) && plate.Data?.IsDead() != true;
        life.SetActive(isShown);
        shieldTrack.SetActive(shield.Fill > 0);
        level.SetActive(isShown || StrikesBack());
        var marked = (BasePlayerCharacterController.Singleton as PlayerCharacterController)?.Marked ?? UISceneGameplay.ShownCharacter;
        var isMarked = plate.Data is BaseMonsterCharacterEntity && plate.Data == marked;
        chosen.SetActive(isMarked);
        plate.visibleDistance = isMarked ? MathF.Max(visibleDistance, Bowshot) : visibleDistance;
        NameBlow();
    }

    private void NameBlow()
    {
        var toTell = plate.Data?.Intent as HeavyBlow ?? FindPlight();
        if (toTell is not null && toTell != named)
            blow.Text = toTell.Title;
        named = toTell;
        blow.GameObject.SetActive(named is not null);
    }

    private BaseGameData? FindPlight() =>
        plate.Data is not BaseMonsterCharacterEntity beast || !beast.TryGet<MonsterActivityComponent>(out var life) ? null
        : life.HealsBehindCover ? life.cover
        : life.IsCornered ? life.cornered
        : null;

    private bool StrikesBack() =>
        plate.Data is BaseMonsterCharacterEntity { Characteristic: not MonsterCharacteristic.NoHarm } beast
        && !beast.IsDead()
        && beast.TryGet<MonsterActivityComponent>(out var life)
        && !life.isShy;

    // What runs home still has somebody in mind, but fights no more.
    private bool IsFighting() =>
        plate.Data is BaseMonsterCharacterEntity { IsImmune: false } beast && beast.Exists()
        && (beast.GetTargetEntity() is BaseCharacterEntity || beast.UsingSkill is HeavyBlow);
}
