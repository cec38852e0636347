using Engine.Devices;
using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>Everything on the screen while a character is played. The controller makes one for its character.</summary>
// Before the dialogs, so that an Escape that closes one of them isn't taken for another.
[HookOrder(Frame = -20)]
public sealed class PlainGameplay : BaseUISceneGameplay
{
    [Authored] private TargetPanel target = null!;
    [Authored] private CombatTexts combatTexts = null!;
    [Authored] private Tip tip = null!;
    [Authored] private ItemMenu itemMenu = null!;
    [Authored] private SkillAim skillAim = null!;
    [Authored] private GameObject bag = null!;
    [Authored] private GameObject character = null!;
    [Authored] private GameObject pause = null!;
    [Authored] private GameObject death = null!;

    public static PlainGameplay? Current => Singleton.Exists() ? Singleton as PlainGameplay : null;

    public Tip Tip => tip;

    public ItemMenu ItemMenu => itemMenu;

    public SkillAim SkillAim => skillAim;

    /// <summary>The character's keys rest: something is typed, or something is open that needs an answer.</summary>
    public static bool AreKeysTaken => Focus.IsTyping || UIBlockController.IsBlockController();

    public override bool IsPointerOverUIObject() => Pointers.IsOverWidget;

    public override void SetTargetEntity(BaseGameEntity? entity) => target.Show(entity);

    public override void OnControllerSetup(BasePlayerCharacterEntity playerCharacter) { }

    public override void OnControllerDesetup(BasePlayerCharacterEntity playerCharacter) { }

    public override void PrepareCombatText(DamageableEntity damageableEntity, CombatAmountType combatAmountType, int amount) =>
        combatTexts.Add(damageableEntity, combatAmountType, amount);

    public void ToggleBag() => Toggle(bag, character);

    public void ToggleCharacter() => Toggle(character, bag);

    public void OpenPause() => pause.SetActive(true);

    protected override void OnFrame()
    {
        if (GameInstance.PlayingCharacterEntity is not { } player || !player.Exists())
            return;
        death.SetActive(player.IsDead());
        if (Focus.IsTyping || UISceneGlobal.Singleton is { IsAsking: true })
            return;
        if (Keyboard.WentDown(Key.Escape))
            GoBack();
        if (pause.ActiveSelf)
            return;
        if (Keyboard.WentDown(Key.I) || Keyboard.WentDown(Key.Tab))
            ToggleBag();
        if (Keyboard.WentDown(Key.K))
            ToggleCharacter();
    }

    // They share a place.
    private void Toggle(GameObject panel, GameObject other)
    {
        itemMenu.Close();
        other.SetActive(false);
        panel.SetActive(!panel.ActiveSelf);
    }

    // One thing after the other, and the menu when nothing is left to close.
    private void GoBack()
    {
        if (skillAim.IsAiming)
        {
            skillAim.Cancel();
            return;
        }
        foreach (var panel in (ReadOnlySpan<GameObject>)[itemMenu.GameObject, pause, bag, character])
        {
            if (!panel.ActiveSelf)
                continue;
            panel.SetActive(false);
            return;
        }
        pause.SetActive(true);
    }
}
