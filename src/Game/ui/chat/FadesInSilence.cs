using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>
/// Old lines of the chat leave the view free, until somebody speaks or writes: soon in a fight, where foes stand behind them, and sooner if
/// a fallen player lies there. What had gone doesn't come back with what is said later, only when the player writes.
/// </summary>
public sealed class FadesInSilence : Component
{
    private const double Patience = 30;
    private const double PatienceInFight = 6;
    private const double PatienceOverFallen = 3;
    private const float OpacityInFight = 0.9f;
    private const float ChangeASecond = 3;

    /// <summary>Where the player writes.</summary>
    [Authored] private GameObject row = null!;

    private WidgetGroup group = null!;
    private double lastTime;
    private double goneUntil; // what was heard before

    /// <summary>Whether it was heard since the view was free for the last time.</summary>
    public bool IsShown(ChatMessage line) => row.ActiveSelf || line.heardAt >= goneUntil;

    protected override void OnCreated() => group = GetOrAdd<WidgetGroup>();

    protected override void OnEnabled()
    {
        lastTime = UIChatHistory.ChatMessages is [.., { heardAt: var newest }] ? newest : double.NegativeInfinity;
        goneUntil = Time.UnscaledNow - Patience;
        group.Opacity = 0;
        ClientGenericActions.onClientReceiveChatMessage += Hear;
    }

    protected override void OnDisabled() => ClientGenericActions.onClientReceiveChatMessage -= Hear;

    protected override void OnFrame()
    {
        if (row.ActiveSelf)
            lastTime = Time.UnscaledNow;
        var isFighting = PlayerCharacterController.IsFighting && !row.ActiveSelf;
        var patience = SeenBodies.IsAnyFallenAt(((RectTransform)Transform).WorldRect) ? PatienceOverFallen : isFighting ? PatienceInFight : Patience;
        var wanted = (float)Math.Clamp(lastTime + patience - Time.UnscaledNow, 0, isFighting ? OpacityInFight : 1);
        var step = ChangeASecond * Time.UnscaledDelta;
        group.Opacity = Math.Clamp(wanted, group.Opacity - step, group.Opacity + step);
        if (group.Opacity == 0 && wanted == 0)
            goneUntil = Time.UnscaledNow;
    }

    private void Hear(ChatMessage message) => lastTime = Time.UnscaledNow;
}
