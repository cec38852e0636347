using Engine.Devices;
using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>A conversation with somebody of the world. There is one at a time.</summary>
public partial class NpcDialogPopup : BaseDialog
{
    // Nobody accepts what he can't have read: the key that has opened the talk may be pressed twice.
    private const double TimeToRead = 0.5;

    private const double LongestReply = 1;

    private static readonly Func<int, bool> isPressed = static code =>
        KeyConvertUtils.KeyCodeToKey(code) is var key && Keyboard.WentDown(key) && !DialogueSystemPopup.IsAwaited(key);

    public UINpcDialog? uiNpcDialog;

    private double openedAt;
    private double readableFrom;
    private double repliesUntil;
    private double pressedAt;
    private bool hasAgreed;

    public static NpcDialogPopup? Instance { get => field.Exists() ? field : null; protected set; }

    /// <summary>A merchant is listening.</summary>
    public bool IsShopOpen => uiNpcDialog is { Data.IsShop: true } && uiNpcDialog.IsVisible();

    public UINpcDialog? UINPCDialog => uiNpcDialog;

    /// <summary>The numbers are those of skills, and the talk has come up under the player's fingers.</summary>
    internal bool IsMeantForFight => Time.UnscaledNow - openedAt < TimeToRead && (Keyboard.IsTouched || Gamepads.First.IsTouched);

    /// <summary>None ends it: the other side has said so.</summary>
    public void Say(BaseNpcDialog? dialog)
    {
        if (dialog is null)
        {
            uiNpcDialog?.Data = null;
            GameplayScreen.Current?.NoteTalked();
            Close();
            return;
        }
        (readableFrom, repliesUntil) = (Time.UnscaledNow + TimeToRead, 0);
        if (uiNpcDialog is { Data: null })
            (openedAt, pressedAt, hasAgreed) = (Time.UnscaledNow, Time.UnscaledNow, false);
        if (uiNpcDialog is { Data: { } said } && said == dialog)
            uiNpcDialog.ShowAgain();
        else
            uiNpcDialog?.ShowData(dialog);
    }

    /// <summary>Each answer has its number, and so has each reward that can be chosen. The golden one is also given by the key that talks, and by Enter where nobody could be written to.</summary>
    public override void TakeKeys()
    {
        var isAgreed = IsAgreed();
        if (IsMeantForFight)
            return;
        if (isAgreed && uiNpcDialog?.FindAnswer(static answer => answer.IsGolden)?.Get<Button>() is { } golden)
        {
            Keyboard.Take(Key.Enter);
            Keyboard.Take(Key.NumpadEnter);
            FocusSystem.FindPressed(golden).Press();
            return;
        }
        for (var key = Key.Digit0; key <= Key.Digit9; key++)
        {
            if (!Keyboard.WentDown(key) || (uiNpcDialog?.FindAnswer(key - Key.Digit0)?.Get<Button>() ?? RewardKey.Find(this, key - Key.Digit0)) is not { } chosen)
                continue;
            Keyboard.Take(key); // also from hotkeys that a bitten player has back
            FocusSystem.FindPressed(chosen).Press();
        }
    }

    private bool IsAgreed()
    {
        if (LanRpgNetworkManager.IsForOne && (Keyboard.WentDown(Key.Enter) || Keyboard.WentDown(Key.NumpadEnter)))
            return true;
        // Pressed a moment too early it's for what comes next, but not if it was pressed twice.
        var now = Time.UnscaledNow;
        if (InputManager.IsKeyFromSettingActivated("Activate", isPressed))
            (hasAgreed, pressedAt) = (now - pressedAt >= TimeToRead, now);
        if (!hasAgreed || now < Math.Max(readableFrom, repliesUntil))
            return false;
        hasAgreed = false;
        return true;
    }

    /// <summary>The player has said something.</summary>
    internal void AwaitReply() => repliesUntil = Time.UnscaledNow + LongestReply;

    public override void OnHide()
    {
        base.OnHide();
        ItemDialogPopup.Instance?.Close();
    }

    public override void OnClose()
    {
        ItemDialogPopup.Instance?.Close();
        // Whoever just goes says goodbye.
        if (uiNpcDialog is { Data: not null })
            GameInstance.PlayingCharacterEntity?.NpcAction.CallServerHideNpcDialog();
        uiNpcDialog?.Data?.UnrenderUI(uiNpcDialog);
        base.OnClose();
    }

    protected override void OnCreated() => Instance = this;
}
