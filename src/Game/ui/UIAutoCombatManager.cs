/*
 * Lets the player switch automatic combat and harvest by toggle or by key; both ways end in the
 * current PlayerCharacterController. A toggle passes on its own new value, while a key passes the
 * opposite of the controller's present state, together with the toggle. The controller is looked
 * up anew for each change, so nothing here holds on to one that has gone.
 */
using Engine.Widgets;

namespace Torvane;

/// <summary>The switches of the automatic modes, and their keys.</summary>
public partial class UIAutoCombatManager : Component
{
    /// <summary>
    /// Keys are given as character codes, so these are the lower-case letters themselves.
    /// </summary>
    private const int CombatKey = 'n';
    private const int HarvestKey = 'b';

    public Toggle? toggleAutoCombat;
    public Toggle? toggleAutoHarvest;

    public static UIAutoCombatManager? Instance { get; private set; }

    public Toggle? ToggleAutoCombat => toggleAutoCombat;

    public Toggle? ToggleAutoHarvest => toggleAutoHarvest;

    protected override void OnCreated()
    {
        Instance = this;
        toggleAutoCombat?.onValueChanged.Add(isOn => PlayerCharacterController.Current?.SetAutoCombat(isOn));
        toggleAutoHarvest?.onValueChanged.Add(isOn => PlayerCharacterController.Current?.SetAutoHarvest(isOn));
    }

    // Not every controller plays by itself.
    protected override void OnStarted() => GameObject.SetActive(BasePlayerCharacterController.Singleton is null or PlayerCharacterController);

    protected override void OnLateFrame()
    {
        // Without a PlayerCharacterController, or while the hero is held, the keys do nothing; the
        // toggles' listeners don't ask about the hero.
        if (PlayerCharacterController.Current is not { } controller || Brevant.GameplayScreen.IsHeroHeld)
            return;
        if (InputManager.GetKeyDown(CombatKey))
            controller.SetAutoCombat(!controller.AutoCombat, toggleAutoCombat);
        if (InputManager.GetKeyDown(HarvestKey))
            controller.SetAutoHarvest(!controller.AutoHarvest, toggleAutoHarvest);
    }

    protected override void OnDestroyed()
    {
        if (Instance == this)
            Instance = null;
    }
}
