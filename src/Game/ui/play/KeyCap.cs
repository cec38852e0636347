using Engine.Devices;
using Engine.Pictures;
using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>Names the key that does something, or the button of the gamepad that the player holds, also after he has chosen another.</summary>
public sealed class KeyCap : Component
{
    // Without one the text stays as it was written.
    [Authored] private string buttonName = "";

    /// <summary>Where a gamepad has another name for it.</summary>
    [Authored] private string padName = "";

    /// <summary>The button that is held with it stands once beside a whole row.</summary>
    [Authored] private bool isOfRow;

    [Authored] private Label text = null!;

    /// <summary>Only seen if there is a key to name.</summary>
    [Authored] private GameObject? cap;

    /// <summary>Stands in the middle while there is no key to name.</summary>
    [Authored] private RectTransform? above;

    private Vector2 raised;
    private string? written;
    private string named = "";
    private (Use Use, PadUse Pad) shownFor;
    private Image? key;

    private enum Use
    {
        Keys,
        Pad,
        Fingers,
    }

    private static (Use Use, PadUse Pad) Current =>
        Gamepads.AreUsed ? (Use.Pad, PadNames.Use) : (InputManager.UseNonMobileInput() ? Use.Keys : Use.Fingers, default);

    /// <summary>All that is pressed; nothing while there is no key to name.</summary>
    public string Key => GameObject.ActiveSelf ? named : "";

    /// <summary>Also while the character can't be controlled.</summary>
    public bool WasPressed => buttonName.Length > 0
        && (InputManager.IsKeyFromSettingActivated(buttonName, InputManager.GetKeyUp) || Gamepads.AreUsed && InputManager.GetButtonUp(buttonName));

    /// <param name="button">Whose key it names from now on.</param>
    /// <param name="key">Its name, unless the player has chosen another.</param>
    public void Show(string button, string key)
    {
        (buttonName, written) = (button, key);
        Write();
    }

    /// <summary>For a sentence. Empty for thumbs.</summary>
    /// <param name="key">Its name, unless the player has chosen another.</param>
    internal static string FindName(string button, string key) =>
        InputSettingManager.Singleton is { } input ? FindName(input, button, button, key) : key;

    private static string FindName(InputSettingManager input, string button, string padName, string written) => Current.Use switch
    {
        Use.Pad => PadNames.Find(input, padName) ?? "",
        Use.Keys => input.GetKeySetting(button, 0) is var key and not 0 ? KeyRow.NameOf(key) : written,
        _ => "",
    };

    protected override void OnCreated()
    {
        if (text.Transform.Parent?.GameObject.Get<Image>() is { Sprite: { } look } ground && look == Assets.Load<Sprite>("Shapes/KeyCap"))
            key = ground;
    }

    protected override void OnEnabled() => Write();

    protected override void OnFrame()
    {
        if (shownFor != Current)
            Write();
    }

    private void Write()
    {
        if (written is null && above is not null)
            raised = above.AnchoredPosition;
        written ??= text.Text;
        shownFor = Current;
        if (InputSettingManager.Singleton is not { } input)
            return;
        named = FindName(input, buttonName, padName.Length > 0 ? padName : buttonName, written);
        text.Text = isOfRow && shownFor.Use == Use.Pad ? named[Math.Max(0, named.IndexOf('+'))..] : named; // alone, the same button does something else
        key?.Sprite = Assets.Load<Sprite>(shownFor.Use == Use.Pad ? "Shapes/PadButton" : "Shapes/KeyCap");
        above?.AnchoredPosition = text.Text.Length > 0 ? raised : default;
        if (cap is not null)
            cap.SetActive(text.Text.Length > 0);
        else if (Get<Image>() is { } ground) // that the name stands on
            (ground.IsEnabled, GetOrAdd<LayoutElement>().IsIgnored) = (text.Text.Length > 0, text.Text.Length == 0);
    }
}
