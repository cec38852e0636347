/*
 * Splits a float of seconds into four texts and writes each to its own wrapper and all of them,
 * through allFormat, to a joint one. Wrappers that aren't set are skipped, and those that are set
 * are shown and hidden along with this component.
 */
namespace Torvane;

/// <summary>A number of seconds as hours, minutes, seconds and hundredths.</summary>
public partial class UITimer : Component
{
    public TextWrapper? textHours;
    public TextWrapper? textMinutes;
    public TextWrapper? textSeconds;
    public TextWrapper? textMilliseconds;
    public TextWrapper? textAll;
    public string allFormat = "{0}:{1}:{2}.{3}";

    /// <summary>Minutes are all whole minutes; they don't begin anew with each hour.</summary>
    public void UpdateTime(float seconds)
    {
        // With 3725.5 seconds, rest is 5.5 and whole is 5, which gives hours 01, minutes 62,
        // seconds 05 and hundredths 50.
        var rest = seconds % 60;
        var whole = MathF.Floor(rest);
        var hours = Write(MathF.Floor(seconds / 60 / 60));
        var minutes = Write(MathF.Floor(seconds / 60));
        var secondsText = Write(whole);
        var hundredths = Write((rest - whole) * 100);
        textHours?.text = hours;
        textMinutes?.text = minutes;
        textSeconds?.text = secondsText;
        textMilliseconds?.text = hundredths;
        textAll?.text = TextFormat.Format(allFormat, hours, minutes, secondsText, hundredths);
    }

    protected override void OnEnabled() => SetTexts(true);

    protected override void OnDisabled() => SetTexts(false);

    private static string Write(float number) => TextFormat.Format("{0:00}", number);

    private void SetTexts(bool isActive)
    {
        foreach (var text in (TextWrapper?[])[textHours, textMinutes, textSeconds, textMilliseconds, textAll])
            text?.SetGameObjectActive(isActive);
    }
}
