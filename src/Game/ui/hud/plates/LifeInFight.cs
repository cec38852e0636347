using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>Life and level of whoever fights, lacks some life or is shielded. Of others one only wants to know the name.</summary>
public sealed class LifeInFight : Component
{
    [Authored] private Image gauge = null!;
    [Authored] private Image shield = null!;
    [Authored] private GameObject life = null!;
    [Authored] private GameObject level = null!;

    /// <summary>Of two wolves, it's this one whose life stands at the top of the screen.</summary>
    [Authored] private GameObject chosen = null!;

    private UICharacterEntity plate = null!;

    protected override void OnCreated() => plate = Get<UICharacterEntity>()!;

    protected override void OnLateFrame()
    {
        var isShown = gauge.Fill < 1 || shield.Fill > 0 || IsFighting();
        life.SetActive(isShown);
        level.SetActive(isShown);
        chosen.SetActive(plate.Data is BaseMonsterCharacterEntity && plate.Data == UISceneGameplay.ShownCharacter);
    }

    // What runs home still has somebody in mind, but fights no more.
    private bool IsFighting() =>
        plate.Data is BaseMonsterCharacterEntity { IsImmune: false } beast && beast.Exists()
        && (beast.GetTargetEntity() is BaseCharacterEntity || beast.UsingSkill is HeavyBlow);
}
