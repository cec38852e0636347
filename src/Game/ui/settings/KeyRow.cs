using Engine.Devices;
using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>What the player can do, and the key for it. After a click the next key takes its place; Escape leaves it as it is.</summary>
public sealed class KeyRow : Component
{
    private static readonly Key[] keys = Enum.GetValues<Key>();

    [Authored] private Label title = null!;
    [Authored] private Label shown = null!;
    [Authored] private Button button = null!;

    private string buttonName = "";
    private int listeningSince = -1;

    /// <summary>The next key belongs to a row, not to the game.</summary>
    public static bool IsListening { get; private set; }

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

    protected override void OnFrame()
    {
        // The click itself may have been a key.
        if (listeningSince < 0 || Time.Frame == listeningSince)
            return;
        foreach (var key in keys)
        {
            if (!Keyboard.WentDown(key))
                continue;
            if (key != Key.Escape && KeyConvertUtils.KeyToKeyCode(key) is not 0 and var keyCode)
                InputSettingManager.Singleton?.SetKeySetting(buttonName, 0, keyCode);
            Stop();
            return;
        }
    }

    private void Listen()
    {
        (listeningSince, IsListening) = ((int)Time.Frame, true);
        shown.Text = "...";
    }

    private void Stop()
    {
        if (listeningSince < 0)
            return;
        (listeningSince, IsListening) = (-1, false);
        Write();
    }
}
