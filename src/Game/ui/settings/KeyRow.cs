using Engine.Devices;
using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>What the player can do, and the key for it. After a click the next key takes its place; Escape leaves it as it is.</summary>
public sealed class KeyRow : Component, IKeyTaker
{
    private static readonly Key[] keys = Enum.GetValues<Key>();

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
        var keyCode = InputSettingManager.Singleton?.GetKeySetting(buttonName, 0) ?? 0;
        shown.Text = NameOf(keyCode);
    }

    internal static string NameOf(int keyCode) => keyCode switch
    {
        323 => LocalizeManager.Instance.GetText("TEXT_MOUSE_LEFT"),
        324 => LocalizeManager.Instance.GetText("TEXT_MOUSE_RIGHT"),
        _ when KeyConvertUtils.IsMouseButton(keyCode) => $"Mouse {keyCode - 322}",
        _ => $"{KeyConvertUtils.KeyCodeToKey(keyCode)}",
    };

    protected override void OnCreated()
    {
        button.onClick.Add(Listen);
        LocalizeManager.Instance.OnLanguageChange += Write;
    }

    protected override void OnDestroyed() => LocalizeManager.Instance.OnLanguageChange -= Write;

    protected override void OnDisabled() => Stop();

    public void TakeKeys()
    {
        foreach (var key in keys)
        {
            if (!Keyboard.WentDown(key))
                continue;
            if (key is >= Key.Digit0 and <= Key.Digit9)
                RefuseDigit();
            else if (key != Key.Escape && KeyConvertUtils.KeyToKeyCode(key) is not 0 and var keyCode)
                InputSettingManager.Singleton?.SetKeySetting(buttonName, 0, keyCode);
            Stop();
            return;
        }
    }

    // One press would do two things.
    private static void RefuseDigit() => UISceneGlobal.Singleton?.ShowMessageDialog(
        LocalizeManager.Instance.GetText("TEXT_KEYS"), LocalizeManager.Instance.GetText("TEXT_DIGITS_ARE_HOTKEYS"));

    private void Listen()
    {
        isListening = true;
        KeyTakers.Add(this);
        shown.Text = "...";
    }

    private void Stop()
    {
        if (!isListening)
            return;
        isListening = false;
        KeyTakers.Remove(this);
        Write();
    }
}
