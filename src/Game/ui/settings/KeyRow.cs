/*
 * Shows one action with its key and lets the player rebind it. A click calls Listen, which
 * registers the row with KeyTakers and shows dots; TakeKeys then looks for a pressed key and
 * passes it to Choose or Refuse. Whatever the outcome, Stop unregisters the row and writes the key
 * that is now set, so a refused key simply gives way to the old one.
 */
using Engine.Devices;
using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>What the player can do, and the key for it. After a click the next key takes its place; Escape leaves it as it is.</summary>
public sealed class KeyRow : Component, IKeyTaker
{
    private static readonly Key[] keys = Enum.GetValues<Key>();

    // Nobody can choose others for what these do: walking, striking, using buildings, automatic play, the chat.
    private static readonly Key[] fixedKeys =
        [Key.W, Key.A, Key.S, Key.D, Key.UpArrow, Key.LeftArrow, Key.DownArrow, Key.RightArrow, Key.V, Key.C, Key.N, Key.B, Key.Enter];

    [Authored] private Label title = null!;
    [Authored] private Label shown = null!;
    [Authored] private Button button = null!;

    private string buttonName = "";
    private bool isListening;

    public void Show(string name)
    {
        buttonName = name;
        Write();
    }

    public void Write()
    {
        title.Text = LocalizeManager.Instance.GetText($"KEY_{buttonName.ToUpperInvariant()}");
        // Without a manager the key code is 0.
        var keyCode = InputSettingManager.Singleton?.GetKeySetting(buttonName, 0) ?? 0;
        shown.Text = NameOf(keyCode);
    }

    /// <summary>
    /// Turns a key code into what the player reads. Mouse buttons are numbered from 323, so 325
    /// becomes "Mouse 3". Digits are told by their distance from Digit0, and the signs from Quote
    /// to Equals by using their key code as a character; other keys fall back to their enum name.
    /// </summary>
    internal static string NameOf(int keyCode) => keyCode switch
    {
        323 => LocalizeManager.Instance.GetText("TEXT_MOUSE_LEFT"),
        324 => LocalizeManager.Instance.GetText("TEXT_MOUSE_RIGHT"),
        _ when KeyConvertUtils.IsMouseButton(keyCode) => $"Mouse {keyCode - 322}",
        _ => KeyConvertUtils.KeyCodeToKey(keyCode) switch
        {
            Key.Escape => "Esc",
            Key.LeftShift => "Shift",
            Key.LeftCtrl => "Ctrl",
            Key.LeftAlt => "Alt",
            >= Key.Digit0 and <= Key.Digit9 and var digit => $"{digit - Key.Digit0}",
            Key.Backquote => "~",
            >= Key.Quote and <= Key.Equals and var sign => $"{(char)KeyConvertUtils.KeyToKeyCode(sign)}",
            var key => $"{key}",
        },
    };

    protected override void OnCreated()
    {
        button.onClick.Add(Listen);
        LocalizeManager.Instance.OnLanguageChange += Write;
    }

    /// <summary>
    /// Without this the manager would go on calling Write on a destroyed row.
    /// </summary>
    protected override void OnDestroyed() => LocalizeManager.Instance.OnLanguageChange -= Write;

    /// <summary>
    /// A row hidden while it listens would otherwise still take the next key.
    /// </summary>
    protected override void OnDisabled() => Stop();

    public void TakeKeys()
    {
        // The first key found in enum order wins if several go down in one frame. Any key ends the
        // listening, even Escape, a refused digit or one without a key code.
        foreach (var key in keys)
        {
            if (!Keyboard.WentDown(key))
                continue;
            if (key is >= Key.Digit0 and <= Key.Digit9)
                Refuse("TEXT_DIGITS_ARE_HOTKEYS");
            else if (key != Key.Escape && KeyConvertUtils.KeyToKeyCode(key) is not 0 and var keyCode)
                Choose(key, keyCode);
            Stop();
            return;
        }
    }

    private void Choose(Key key, int keyCode)
    {
        if (InputSettingManager.Singleton is not { } manager)
            return;
        // A key is refused if it is fixed or if another action holds it that is in the way. The
        // action's own present key passes, since IsInTheWay leaves out buttonName.
        if (fixedKeys.Contains(key) || manager.Settings.Any(other => other.Value.Contains(keyCode) && IsInTheWay(manager, other.Key)))
            Refuse("TEXT_KEY_IS_TAKEN");
        else
            manager.SetKeySetting(buttonName, 0, keyCode);
    }

    // Some share a key from the first day on, because they never have use for it at the same time.
    private bool IsInTheWay(InputSettingManager manager, string other) =>
        other != buttonName
        && KeyRows.IsOfUse(other)
        && !manager.settings.Any(row => row.keyName == other && manager.settings.Any(own => own.keyName == buttonName && own.keyCode == row.keyCode));

    // One press would do two things.
    private static void Refuse(string reason) => UISceneGlobal.Singleton?.ShowMessageDialog(
        LocalizeManager.Instance.GetText("TEXT_KEYS"), LocalizeManager.Instance.GetText(reason));

    private void Listen()
    {
        isListening = true;
        KeyTakers.Add(this);
        shown.Text = "...";
    }

    private void Stop()
    {
        // OnDisabled calls this for rows that aren't listening too; they have nothing to undo.
        if (!isListening)
            return;
        isListening = false;
        KeyTakers.Remove(this);
        Write();
    }
}
