/*
 * Turns a current and a maximum value into a rate and shows it as text, fill or slider, whichever
 * are set. Both Update overloads end in the float one, which sets picture and slider on each call
 * but rewrites the text only when the values, the display type or the language differ from those
 * last written.
 */
using Engine.Widgets;

namespace Torvane;

/// <summary>A gauge: a text, a filled picture, a slider, or any of them. Whoever holds it tells it the values.</summary>
public partial class UIGageValue
{
    public DisplayType displayType;
    public TextWrapper? textValue;
    public Image? imageGage;
    public Slider? sliderGage;
    public UILocaleKeySetting formatCurrentByMax = new(UIFormatKeys.UI_FORMAT_SIMPLE_MIN_BY_MAX);
    public string formatCurrentAmount = "N0";
    public string formatMaxAmount = "N0";
    public UILocaleKeySetting formatPercentage = new(UIFormatKeys.UI_FORMAT_SIMPLE_PERCENTAGE);
    public string formatPercentageAmount = "N0";

    /// <summary>
    /// Null until a text has been written, which differs from any values, so the first update with
    /// a text writes it.
    /// </summary>
    private (float, float, DisplayType, string?)? written;

    /// <summary>Not held within 0 and 1.</summary>
    public float rate { get; private set; }

    public void SetVisible(bool isVisible)
    {
        textValue?.SetGameObjectActive(isVisible);
        imageGage?.GameObject.SetActive(isVisible);
        sliderGage?.GameObject.SetActive(isVisible);
    }

    public void Update(int current, int max) => Update((float)current, (float)max);

    public void Update(float current, float max)
    {
        // A maximum of 0 counts as full and avoids the division. 30 of 120 gives 0.25, written as
        // 25 in percentage mode; 150 of 100 gives 1.5.
        rate = max == 0 ? 1 : current / max;
        // Most gauges are told the same thing every frame.
        var now = (current, max, displayType, LanguageManager.CurrentLanguageKey);
        if (textValue is not null && written != now)
        {
            written = now;
            textValue.text = displayType == DisplayType.Percentage
                ? TextFormat.Format(formatPercentage.ToFormat(), TextFormat.Number(rate * 100, formatPercentageAmount))
                : TextFormat.Format(
                    formatCurrentByMax.ToFormat(), TextFormat.Number(current, formatCurrentAmount), TextFormat.Number(max, formatMaxAmount));
        }
        imageGage?.Fill = rate;
        if (sliderGage is not null)
        {
            sliderGage.Max = 1;
            sliderGage.Value = rate;
        }
    }

    public enum DisplayType
    {
        CurrentByMax = 0,
        Percentage = 1,
    }
}
