/*
 * Keeps a slider and a text field in step and hands the chosen amount to a callback. The slider
 * holds the amount that Confirm reads; the field only mirrors it. Each writes to the other with
 * SetSilently, so that the two handlers don't set each other off.
 */
using System.Globalization;
using Engine.Devices;
using Engine.Widgets;

namespace Brevant;

/// <summary>Asks for a whole number, by typing or by a slider.</summary>
public sealed class AmountDialog : Component
{
    [Authored] private Label title = null!;
    [Authored] private Label text = null!;
    [Authored] private InputField field = null!;
    [Authored] private Slider slider = null!;
    [Authored] private Button ok = null!;
    [Authored] private Button cancel = null!;

    private Action<int>? confirmed;

    public void Show(string newTitle, string newText, Action<int>? onConfirm, int min, int max, int amount)
    {
        title.Text = newTitle;
        text.Text = newText;
        confirmed = onConfirm;
        GameObject.SetActive(true);
        (slider.Min, slider.Max) = (min, max);
        slider.SetSilently(amount);
        field.SetSilently(Write(amount));
        field.Activate();
        // All of the text is selected, so the first key typed replaces it.
        field.Select(0, field.Text.Length);
    }

    protected override void OnCreated()
    {
        slider.onValueChanged.Add(value => field.SetSilently(Write((int)value)));
        field.onValueChanged.Add(Follow);
        ok.onClick.Add(Confirm);
        cancel.onClick.Add(() => GameObject.SetActive(false));
    }

    protected override void OnFrame()
    {
        if (Keyboard.WentDown(Key.Escape))
            GameObject.SetActive(false);
        else if (Keyboard.WentDown(Key.Enter))
            Confirm();
    }

    private void Confirm()
    {
        // Closed first, so that a callback may open the dialog again.
        GameObject.SetActive(false);
        confirmed?.Invoke((int)slider.Value);
    }

    // An empty field is somebody about to type.
    private void Follow(string typed)
    {
        // The slider keeps its last amount meanwhile, and confirming uses that.
        if (typed.Length == 0)
            return;
        // With a range of 1 to 20, "50" becomes 20 and "abc" becomes 1. Parsing as long lets
        // 3000000000 be clamped to the maximum, though it doesn't fit an int.
        var amount = long.TryParse(typed, out var number) ? Math.Clamp(number, (long)slider.Min, (long)slider.Max) : (long)slider.Min;
        slider.SetSilently(amount);
        field.SetSilently(Write((int)amount));
    }

    private static string Write(int amount) => amount.ToString(CultureInfo.InvariantCulture);
}
