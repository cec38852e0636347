using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>What the screen of play needs with a mouse and a keyboard: a way back with Escape, and tips.</summary>
public sealed class GameplayScreen : Component
{
    // Whoever has just seen a panel go may still reach for Escape to close it.
    private const double Habit = 1.5;

    // Whoever expects another question has the number of his answer under his finger.
    private const double Answering = 3;

    [Authored] private Tip tip = null!;

    private double escapedAt = double.NegativeInfinity;
    private double closedAt = double.NegativeInfinity; // without Escape
    private double talkedAt = double.NegativeInfinity;

    public static GameplayScreen? Current { get => field.Exists() ? field : null; private set; }

    public Tip Tip => tip;

    /// <summary>The character's keys rest: something is typed, or something is open that needs an answer.</summary>
    public static bool AreKeysTaken => Focus.IsTyping || BaseUISceneGameplay.Singleton?.IsBlockController() == true;

    /// <summary>The same, or a lesson holds the controls.</summary>
    public static bool IsHeroHeld => AreKeysTaken || InputSettingManager.Singleton is { inputActionAsset.IsOn: false };

    /// <summary>A talk has ended just now, and not because the player went: numbers are still meant for it. Whoever is attacked needs his.</summary>
    public static bool AreNumbersForTalk =>
        Current is { } screen && Time.UnscaledNow - screen.talkedAt < Answering && !PlayerCharacterController.IsFighting;

    public void NoteTalked() => talkedAt = Time.UnscaledNow;

    public void NoteClosed()
    {
        if (Time.UnscaledNow - escapedAt >= Habit)
            closedAt = Time.UnscaledNow;
    }

    protected override void OnCreated() => Current = this;

    protected override void OnDestroyed()
    {
        if (Current == this)
            Current = null;
    }

    // One thing after the other, and the menu when nothing is left to close.
    protected override void OnFrame()
    {
        if (!InputManager.GetButtonDown(UIStackManager.CloseButton))
            return;
        var isTooLate = Time.UnscaledNow - closedAt < Habit;
        (escapedAt, closedAt) = (Time.UnscaledNow, double.NegativeInfinity);
        if (UICharacterHotkeys.UsingHotkey is not null)
            UICharacterHotkeys.SetUsingHotkey(null);
        else if (PanelAccess.CloseNewest() || tip.HideWay())
            return;
        else if (BasePlayerCharacterController.Singleton is BrevantCharacterController { IsShoulderViewEnabled: true } aiming)
            aiming.StopAiming();
        else if (!isTooLate)
            GenericLayoutPanel.Instance?.OpenMainMenuPopup().Forget();
    }
}
